import type { Binding, BindingSource, Value } from './binding.ts';

export const actionTypes = {
  NAVIGATE: 'navigate',
  CREATE_OBJECT: 'createObject',
  UPDATE_OBJECT: 'updateObject',
  DELETE_OBJECT: 'deleteObject',
  CREATE_ASSOCIATION: 'createAssociation',
  DELETE_ASSOCIATION: 'deleteAssociation',
  EXTERNAL_LINK: 'externalLink',
  AUTHENTICATE: 'authenticate',
  SIGNUP: 'signup',
  LOGOUT: 'logout',
  FORGOT_PASSWORD: 'forgotPassword',
  AUTHENTICATE_EXTERNAL: 'authenticateExternal',
  SIGNUP_EXTERNAL: 'signupExternal',
  SHARE: 'share',
  SET_INPUT_VALUE: 'setInputValue',
  PUSH_NOTIFICATION: 'pushNotification',
  NOTIFICATION_PERMISSION: 'notificationPermission',
  CALL_API: 'callAPI',
  AUTHENTICATE_API: 'authenticateAPI',
  SIGNUP_API: 'signupAPI',
  CUSTOM: 'custom',
  LOCATION_PERMISSION: 'locationPermission',
} as const;
export type ActionType = (typeof actionTypes)[keyof typeof actionTypes];

export const authTypes = { EMAIL: 'email', USERNAME: 'username' } as const;

/** The target of a navigate action that goes back. */
export const BACK = 'navigation.back';

/** How a screen comes in, and how it leaves. */
export const transitions = {
  PUSH: 'TRANSITION_PUSH',
  MODAL: 'TRANSITION_MODAL',
  NONE: 'TRANSITION_NONE',
  SLIDE_LEFT: 'TRANSITION_SLIDE_LEFT',
  SLIDE_RIGHT: 'TRANSITION_SLIDE_RIGHT',
  SLIDE_UP: 'TRANSITION_SLIDE_UP',
  SLIDE_DOWN: 'TRANSITION_SLIDE_DOWN',
  FLOAT_LEFT: 'TRANSITION_FLOAT_LEFT',
  FLOAT_RIGHT: 'TRANSITION_FLOAT_RIGHT',
  FLOAT_UP: 'TRANSITION_FLOAT_UP',
  FLOAT_DOWN: 'TRANSITION_FLOAT_DOWN',
} as const;

export interface FieldValue {
  readonly fieldId: string;
  readonly source?: Value;
  readonly fileName?: string;
  readonly size?: number;
}

interface Collection {
  readonly datasourceId: string;
  readonly tableId: string;
}
/** Leads to records, and says which table they are in. */
export type RecordSource = BindingSource & Collection;
type Id = string | number;
type Values = { readonly [name: string]: Value };
type Transition = (typeof transitions)[keyof typeof transitions];

interface Writing {
  readonly fields: readonly FieldValue[];
}
interface Link {
  readonly object1: RecordSource;
  readonly object2: RecordSource;
  readonly fieldId: string;
  /** Of the first record, where no source leads to it. */
  readonly objectId?: Id;
}
interface SignIn {
  readonly datasourceId: string;
  readonly authType?: (typeof authTypes)[keyof typeof authTypes];
  readonly email?: Value;
  readonly username?: Value;
  readonly password?: Value;
  /** In place of the usual one. */
  readonly errorMessage?: string;
}
interface Call {
  readonly datasourceId: string;
  readonly params?: Values;
}
/** Whatever else stands there goes to the outside user service. */
type External = Values & { readonly customActionId: string };
type Nothing = {};

/** What each type of action can be told. */
export interface ActionOptions {
  readonly navigate: { readonly target: string; readonly transition?: Transition; readonly params?: Values };
  readonly createObject: Writing & Collection & { readonly keepInputs?: boolean };
  readonly updateObject: Writing &
    ({ readonly bindingId: RecordSource; readonly objectId?: undefined } | (Collection & { readonly objectId: Id; readonly bindingId?: undefined }));
  readonly deleteObject: { readonly bindingId: RecordSource };
  readonly createAssociation: Link;
  readonly deleteAssociation: Link;
  readonly externalLink: { readonly url: Value; readonly useSystemBrowser?: boolean };
  readonly authenticate: SignIn;
  readonly signup: Writing & Pick<SignIn, 'datasourceId' | 'errorMessage'>;
  readonly logout: Nothing;
  readonly forgotPassword: Nothing;
  readonly authenticateExternal: External;
  readonly signupExternal: External;
  readonly share: { readonly source: Value };
  readonly setInputValue: { readonly inputId: string; readonly source: Value };
  readonly pushNotification: {
    readonly audience: Value;
    readonly title: Value;
    readonly body: Value;
    /** Of this app, or of one beside it. */
    readonly screenId?: string | { readonly appId: string; readonly screenId: string } | null;
    readonly params?: Values;
  };
  readonly notificationPermission: Nothing;
  readonly callAPI: Call & { readonly endpoint: { readonly collectionId: string; readonly endpointId: string } };
  readonly authenticateAPI: Call;
  readonly signupAPI: Call;
  readonly custom: { readonly customActionId: string; readonly source?: Values };
  readonly locationPermission: Nothing;
}

interface Conditional {
  /** The action is skipped while this doesn't hold. */
  readonly conditional?: Binding | null;
}

export interface ActionOf<T extends ActionType> {
  readonly id: string;
  readonly actionType: T;
  readonly options?: ActionOptions[T] & Conditional;
}
/** An action as a definition writes it, with the options of its type. */
export type ActionDefinition = { [T in ActionType]: ActionOf<T> }[ActionType];

/** Any action, for code that serves all types, also those that only a newer app knows. */
export interface ActionItem {
  readonly id: string;
  readonly actionType: string;
  /** Among them are sources that are resolved when the action's turn comes. */
  readonly options?: Conditional & { readonly fields?: readonly FieldValue[]; readonly [name: string]: any };
}

/** A list of actions that run in order, and what sets it off. */
export interface ActionTrigger {
  readonly type?: 'action';
  readonly eventType?: string;
  readonly actions?: readonly ActionDefinition[];
}

/** Stands where a library component expects a function. */
export interface ActionReference {
  readonly type: 'actionRef';
  readonly actionId: string;
}
