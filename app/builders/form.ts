import type { FormAttributes, FormFieldType } from '../../lib/definition/form.ts';
import { objectTypes } from '../../lib/definition/screen.ts';
import { labelOf, type Relation } from '../registry/fields.ts';
import type { Actions, Values } from './actions.ts';
import { colors } from './colors.ts';
import { type Layout, type Piece, Rows } from './pieces.ts';
import { type Fields, fieldOf, idsOf, type List, Local, type One, type Table, typed, type Words } from './sources.ts';

interface FieldLook {
  readonly label?: string;
  readonly placeholder?: string;
  readonly required?: boolean;
  readonly multiline?: boolean;
}
export const required = { required: true } as const;
/** The records to choose from, each shown by one of its fields. */
interface Choices<T extends Table> {
  readonly from: List<T>;
  readonly shown: keyof Fields<T>;
}
type LookOf<F> = F extends Relation<'one', infer T extends Table> ? FieldLook & Choices<T> : FieldLook;
/** A field that has to lie behind another one says so, and what a person is told otherwise. */
interface Order<T extends Table> {
  readonly after?: readonly [field: keyof Fields<T>, text: string];
}
/** A field by its key, alone when the schema's words serve. */
type FieldRow<T extends Table> = { [K in keyof Fields<T>]: K | readonly [K, LookOf<Fields<T>[K]> & Order<T>] }[keyof Fields<T>];
type AnyField = readonly [key: string, look: FieldLook & Partial<Choices<any>> & Order<any>];

export interface FormOptions<T extends Table> {
  readonly fields: readonly FieldRow<T>[];
  /** Written with every submit. `typed` gives what stands in the form's own fields. */
  readonly hidden?: Values<T> | ((typed: { readonly [K in keyof Fields<T>]: Words }) => Values<T>);
  /** What follows the save runs only when that has succeeded. */
  readonly submit: readonly [text: string, ...then: Actions[]];
  readonly submitLook?: Partial<FormAttributes['submitButton']>;
  readonly called?: string;
  readonly layout?: Layout;
}

const look = {
  fieldStyles: {
    inputs: {
      color: '@text',
      backgroundColor: '#fff',
      borderColor: colors.edge,
      errorColor: 'rgba(255, 0, 0, 1)',
      accentColor: '@secondary',
      padding: 12,
      placeholderColor: '#757575',
    },
    labels: { color: '@text', fontWeight: '500' },
  },
  submitButton: {
    backgroundColor: '@primary',
    color: '#fff',
    fontWeight: '700',
    padding: 14,
    shadow: { enabled: true, x: 0, y: 2, size: 4, color: 'rgba(158, 158, 158, 1)' },
  },
};

const typeOf = ({ type, to }: ReturnType<typeof fieldOf>): FormFieldType => (to ? { type: 'belongsTo', ...idsOf(to as Table) } : (type as FormFieldType));

function form(
  table: Table,
  reference: unknown,
  { fields, hidden = {}, submit: [text, ...then], submitLook, called = 'form', layout }: FormOptions<any>,
  record?: One<Table>,
): Piece {
  const shown = (fields as readonly (string | AnyField)[]).map(row => {
    const [key, { from, shown, after, ...more }]: AnyField = typeof row === 'string' ? [row, {}] : row;
    const field = fieldOf(table, key);
    const { label = labelOf(key, field) } = more;
    return {
      fieldId: field.id,
      type: typeOf(field),
      placeholder: `Enter ${label.split(/\s*[(\n]/)[0]!.toLowerCase()}...`,
      requiredText: 'This field is required.',
      required: false,
      ...more,
      after: after && { fieldId: fieldOf(table, after[0] as string).id, text: after[1] },
      label,
      binding: from && new Rows(new Local(called, field.id), from, { labelField: fieldOf(from.table, shown as string).id }),
    };
  });
  const own = new Proxy({}, { get: (_, key) => typed(called, fieldOf(table, key as string).id) });
  const written = typeof hidden === 'function' ? hidden(own as never) : hidden;
  return {
    type: objectTypes.FORM,
    called,
    layout,
    dataBinding: record,
    attributes: {
      collection: idsOf(table),
      reference,
      fields: shown,
      hiddenFields: Object.entries(written).map(([key, value]) => ({ fieldId: fieldOf(table, key).id, type: typeOf(fieldOf(table, key)), value })),
      submitButton: { ...look.submitButton, text, action: then, ...submitLook },
      fieldStyles: look.fieldStyles,
    },
  };
}

export const createForm = <T extends Table>(table: T, options: FormOptions<T>) => form(table, 'new', options);
export const editForm = <T extends Table>(record: One<T>, options: FormOptions<T>) => form(record.table, record.source, options, record);
export const loginForm = (options: FormOptions<'Users'>) => form('Users', 'login', options);
export const signupForm = (options: FormOptions<'Users'>) => form('Users', 'signup', options);
