/** A document for paper. It is plain data: another thread draws it. */
export interface Paper {
  readonly title: string;
  readonly show: string;
  /** When and where, in a line below. */
  readonly about: readonly string[];
  readonly blocks: readonly (Section | Table)[];
  /** Of its letters, in points. */
  readonly size?: number;
}

/** Nobody has to write anything: what has no text is left out. */
type Text = string | null | undefined | false;
/** A paragraph, with a word before it that says what it is: "Light  Cold blue, slow fade in". */
export type Note = readonly [name: string, text: Text];
export interface Section {
  readonly heading: string;
  readonly text?: Text;
  readonly notes?: readonly Note[];
}

export interface Table {
  /** Their shares of the width, by their heads. One without any has boxes to tick. */
  readonly columns: { readonly [head: string]: number };
  readonly rows: readonly (readonly string[])[];
}
