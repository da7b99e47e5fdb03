import type { ActionTrigger } from './action.ts';
import type { Binding } from './binding.ts';
import type { LibraryComponentManifest } from './manifest.ts';

export const objectTypes = {
  LABEL: 'label',
  SECTION: 'section',
  LINE: 'line',
  IMAGE: 'image',
  VIDEO: 'video',
  ELLIPSE: 'ellipse',
  SHAPE: 'shape',
  GROUP: 'group',
  WRAPPER: 'wrapper',
  ROW: 'row',
  COLUMN: 'column',
  LIST: 'list',
  LIST_ITEM: 'listItem',
  INPUT: 'input',
  IMAGE_UPLOAD: 'imageUpload',
  FILE_UPLOAD: 'fileUpload',
  DATE_PICKER: 'datePicker',
  CHECKBOX: 'checkbox',
  FORM: 'form',
  SELECT: 'select',
  ROW_SPACER: 'rowSpacer',
  COLUMN_SPACER: 'columnSpacer',
  WEB_VIEW: 'webView',
  COMPONENT_INSTANCE: 'componentInstance',
  LIBRARY_COMPONENT: 'libraryComponent',
  LOCATION_INPUT: 'locationInput',
  LAYOUT_SECTION: 'layoutSection',
  TABLE: 'table',
} as const;

/** One thing on a screen: what it shows, where it stands, what a tap on it does. */
export interface ObjectDefinition {
  /** Unique within the app: it names the object in bindings and typed values. */
  readonly id: string;
  readonly type: string;
  readonly attributes?: { readonly [name: string]: any };
  /** Flow style inside the parent. */
  readonly layout?: { readonly [name: string]: any };
  readonly dataBinding?: Binding;
  readonly children?: readonly ObjectDefinition[];
  /** What taps and library components set off, by trigger id. */
  readonly actions?: { readonly [triggerId: string]: ActionTrigger };
  /** Dotted paths ("attributes.leftIcon.action") at which a library component's action references stand. */
  readonly actionRefs?: readonly string[];
  readonly link?: { readonly target: string; readonly transition?: string };
  readonly hidden?: boolean;
  readonly responsivity?: { readonly [name: string]: any };
  readonly libraryComponentManifest?: LibraryComponentManifest;
}

export interface ScreenDefinition {
  readonly id: string;
  readonly name: string;
  readonly type?: 'component';
  /** The body scrolls; what is fixed stays in its place above it. */
  readonly layout: { readonly body: readonly ObjectDefinition[]; readonly fixed: readonly ObjectDefinition[] };
  readonly objects?: readonly ObjectDefinition[];
  /** Every binding whose records the screen has to fetch, by object or binding id. */
  readonly dataBindings?: { readonly [id: string]: Binding };
  /** The triggers of all objects, by object id and trigger id. */
  readonly actions?: { readonly [objectId: string]: { readonly [triggerId: string]: ActionTrigger } };
  readonly componentActions?: { readonly [actionId: string]: ActionTrigger };
  /** Runs when the screen opens and when the user returns to it. */
  readonly onVisit?: { readonly actionId: string } | null;
  readonly statusBarStyle?: 'light' | 'dark' | 'hidden';
  readonly keyboardBehavior?: 'default' | 'avoid';
  readonly backgroundColor?: string;
  readonly backgroundImage?: string;
  readonly backgroundSize?: 'cover' | 'contain';
  readonly backgroundPositionX?: string;
  readonly backgroundPositionY?: string;
  /** Stay scrolled to the end, as a conversation does. */
  readonly reverseScroll?: boolean;
  /** "0.3" is drawn by the responsive layout. */
  readonly layoutVersion?: string;
}
