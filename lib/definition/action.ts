import type { Binding, Value } from './binding.ts';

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

export interface ActionItem {
  readonly id: string;
  readonly actionType: string;
  /** The settings of the type, among them sources that are resolved when the action's turn comes. */
  readonly options?: {
    /** The action is skipped while this doesn't hold. */
    readonly conditional?: Binding | null;
    readonly fields?: readonly FieldValue[];
    readonly [name: string]: any;
  };
}

/** A list of actions that run in order, and what sets it off. */
export interface ActionTrigger {
  readonly type?: 'action';
  readonly eventType?: string;
  readonly actions?: readonly ActionItem[];
}

/** Stands where a library component expects a function. */
export interface ActionReference {
  readonly type: 'actionRef';
  readonly actionId: string;
}
