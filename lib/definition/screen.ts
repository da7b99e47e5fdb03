import type { ActionTrigger } from './action.ts';
import type { Binding } from './binding.ts';
import type { DeviceType } from './deviceType.ts';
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

/** The layout version of a screen whose objects stand where the frames in their attributes say. */
export const RESPONSIVE = '0.3';

export const responsivePositioningOptions = {
  LEFT: 'left',
  CENTER: 'center',
  RIGHT: 'right',
  LEFT_AND_RIGHT: 'leftAndRight',
  FIXED_ON_SCROLL: 'fixedOnScroll',
} as const;
export const responsiveScalingOptions = { CONTAINER: 'container', FIXED: 'fixed' } as const;

/** How an object follows the size of the window. */
interface Responsivity {
  /** Its width is in proportion to its container's, unless that is fixed. */
  readonly horizontalScaling?: 'container' | 'fixed';
  /** Its height is fixed, unless it grows as the width does. */
  readonly verticalScaling?: 'container' | 'fixed';
  /** What an object of a fixed width keeps its distance to. With "leftAndRight" its width follows from both distances. */
  readonly horizontalPositioning?: 'left' | 'center' | 'right' | 'leftAndRight';
  /** Whether it stays in its place while the screen scrolls. */
  readonly verticalPositioning?: 'fixedOnScroll';
}
type Variant = Pick<ObjectDefinition, 'attributes' | 'responsivity'>;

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
  /** Of an image that lies in a file for each density. */
  readonly imageId?: string;
  readonly responsivity?: Responsivity;
  /** On which devices it is as the general settings say. Others may have some of their own, under the device's name. */
  readonly shared?: { readonly [device in DeviceType]?: boolean };
  readonly mobile?: Variant;
  readonly tablet?: Variant;
  readonly desktop?: Variant;
  readonly libraryComponentManifest?: LibraryComponentManifest;
}

/** Screens leave room for a status bar of this height. */
export const STATUS_BAR = 20;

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
  readonly layoutVersion?: string;
  /** The canvas that a responsive screen was drawn on. */
  readonly width?: number;
  readonly height?: number;
}
