/** What a prop of a library component holds, as the definition says it. */
export type ValueType = 'text' | 'number' | 'boolean' | 'date' | 'image' | 'file' | 'video' | 'object' | 'condition' | 'list' | 'action' | 'color' | 'icon';

/** Typed by the user and kept on the device; typed and saved at once; worked out for each record of a list prop. */
export type Role = 'formValue' | 'autosaveInput' | 'listItem';

export interface ManifestProp {
  readonly name: string;
  readonly type: ValueType;
  readonly role?: Role | readonly Role[];
  /** Of a "listItem": the list prop whose records carry it. */
  readonly reference?: string;
  /** Of a text: what it may say. */
  readonly choices?: readonly string[];
  /** Of an object: what it holds. */
  readonly members?: readonly ManifestProp[];
  /** Taken from the app's globals for this component, not from the object. */
  readonly global?: boolean;
  /** The text style that the component would draw by itself, without a colour. */
  readonly styles?: { readonly [name: string]: string | number };
  readonly displayName?: string;
}

export interface ManifestChild {
  readonly name: string;
  readonly displayName?: string;
  readonly role?: Role | readonly Role[];
  readonly reference?: string;
  readonly props: readonly ManifestProp[];
}

/** Which props a library component takes. The one source for its prop types, for the definition and for the host. */
export interface LibraryComponentManifest {
  readonly displayName?: string;
  readonly props: readonly ManifestProp[];
  readonly childComponents?: readonly ManifestChild[];
  /** Takes the height that its object was given. */
  readonly resizeY?: boolean;
  readonly auth?: { readonly config?: { readonly [name: string]: unknown }; readonly mapping?: unknown };
}
