import type { DataType } from '../../lib/definition/binding.ts';
import { objectTypes } from '../../lib/definition/screen.ts';
import { colors } from './colors.ts';
import type { BoxLook, TextLook } from './objects.ts';
import { type Layout, type Piece, Rows } from './pieces.ts';
import { type Fields, fieldOf, type List, Local, type One, type Table, type Value } from './sources.ts';

interface InputLook extends TextLook, BoxLook {
  readonly placeholder: string;
  /** What a screen reader says in place of the placeholder. */
  readonly label?: string;
  /** Stands there until the user changes it. */
  readonly defaultValue?: Value<Extract<DataType, 'text' | 'number' | 'date' | 'dateOnly'>>;
  readonly inputType?: 'default' | 'number' | 'email' | 'lowercase';
  readonly multiline?: boolean;
  readonly placeholderColor?: string;
  readonly padding?: number;
  readonly height?: number;
}
const look = { fontFamily: '@body', fontSize: 16, color: '@text', placeholderColor: '#757575', padding: 12, height: 45 } as const;
const framed = { ...look, backgroundColor: '#fff', borderColor: colors.edge, borderWidth: 1, borderRadius: 4, height: 48 } as const;

/** Something to type in, which `typed` reads. */
export const input = (called: string, given: InputLook, layout?: Layout): Piece => ({
  type: objectTypes.INPUT,
  called,
  attributes: { inputType: 'default', ...look, ...given },
  layout,
});
/** Picks a day, which `picked` reads. */
export const dayInput = (called: string, given: InputLook, layout?: Layout): Piece => ({
  type: objectTypes.DATE_PICKER,
  called,
  attributes: { datePickerStyle: 'dateOnly', ...framed, ...given },
  layout,
});

interface Choice<T extends Table> {
  /** The field by which people know the records. */
  readonly shown: keyof Fields<T> & string;
  readonly placeholder: string;
  /** Stands there until the user picks another one. */
  readonly chosen?: One<T>;
  /** Asked for again every ten seconds. */
  readonly polled?: boolean;
}
/** Picks a record, which `selected` reads. */
export const dropdown = <T extends Table>(called: string, from: List<T>, { shown, placeholder, chosen, polled }: Choice<T>, layout?: Layout): Piece => ({
  type: objectTypes.SELECT,
  called,
  attributes: {
    ...framed,
    placeholder,
    label: placeholder,
    defaultValue: chosen,
    select: new Rows(new Local(called), from as unknown as List<Table>, { labelField: fieldOf(from.table, shown).id, listenForChanges: polled }),
  },
  layout,
});

/** Takes a file outside a form, which `uploaded` reads. */
export const fileInput = (called: string, label: string, layout?: Layout): Piece => ({
  type: objectTypes.FILE_UPLOAD,
  called,
  // Room for the file's name, and below it the way to remove it.
  attributes: { ...framed, height: 80, color: '@secondary', label },
  layout,
});
