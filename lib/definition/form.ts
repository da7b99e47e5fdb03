import type { ActionReference } from './action.ts';
import type { FieldType } from './app.ts';
import type { Binding, BindingSource, Value } from './binding.ts';

/** What a submit does: makes a record, signs in, signs up, or changes the record that the source names. */
export type FormReference = 'new' | 'login' | 'signup' | BindingSource;

/** One row of a form. */
export interface FormFieldDefinition {
  /** A field of the collection; "email", "username" and "password" sign in. */
  readonly fieldId: string;
  readonly type: FormFieldType;
  readonly label?: string;
  readonly placeholder?: string;
  readonly required?: boolean;
  /** Shown while a required value is missing. */
  readonly requiredText?: string;
  /** The field whose date or number this one has to lie behind, and what is said when it doesn't. */
  readonly after?: { readonly fieldId: string; readonly text: string };
  readonly multiline?: boolean;
  /** The records that a relation field offers, each shown by the `labelField` of its options. Its id names the chosen value. */
  readonly binding?: Binding;
  readonly icon?: string;
  readonly datePickerStyle?: 'date' | 'dateOnly';
}
export type FormFieldType = Exclude<FieldType, object> | { readonly type: 'belongsTo'; readonly tableId: string; readonly datasourceId?: string };

/** Written with every submit, shown nowhere. A row of the same field wins. */
export interface HiddenFieldDefinition {
  readonly fieldId: string;
  readonly type?: FormFieldType;
  readonly value?: Value;
}

export interface FormButton {
  readonly text?: string;
  readonly action?: ActionReference | null;
  readonly backgroundColor?: string;
  readonly color?: string;
  readonly borderColor?: string;
  readonly borderWidth?: number;
  readonly borderRadius?: number;
  readonly fontSize?: number;
  readonly fontWeight?: number | string;
  readonly fontFamily?: string;
  readonly padding?: number;
  readonly shadow?: Shadow | null;
}
export type Shadow = { readonly enabled?: boolean; readonly x?: number; readonly y?: number; readonly size?: number; readonly color?: string };

/** The `attributes` of an object of type "form". */
export interface FormAttributes {
  readonly collection: { readonly datasourceId: string; readonly tableId: string };
  readonly reference: FormReference;
  readonly fields: readonly FormFieldDefinition[];
  readonly hiddenFields?: readonly HiddenFieldDefinition[];
  /** Its action follows the form's own. `errorMessage`: the alert when a sign-in or sign-up fails. */
  readonly submitButton: FormButton & { readonly errorMessage?: string };
  readonly secondaryButton?: FormButton & { readonly enabled?: boolean };
  readonly fieldStyles?: {
    readonly inputs?: { readonly errorColor?: string; readonly accentColor?: string; readonly [style: string]: any };
    readonly labels?: { readonly [attribute: string]: any };
    readonly fontFamily?: string;
  };
  readonly width?: number;
}
