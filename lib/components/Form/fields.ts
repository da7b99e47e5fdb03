import { getActionSourceValue } from '../../bindings/actionValues.ts';
import type { Context } from '../../bindings/context.ts';
import { getFieldValue } from '../../bindings/fields.ts';
import { inputIdOf, type Standpoint } from '../../data/standpoint.ts';
import type { DataRecord } from '../../data/state.ts';
import type { ActionTrigger } from '../../definition/action.ts';
import { sourceTypes } from '../../definition/binding.ts';
import type { FormAttributes, FormButton, FormFieldDefinition } from '../../definition/form.ts';
import { type ObjectDefinition, objectTypes } from '../../definition/screen.ts';

/** What is written, by field id. */
export type Values = { readonly [fieldId: string]: { readonly value?: unknown; readonly inputId?: string } };

export interface FormObject extends ObjectDefinition {
  readonly attributes: FormAttributes;
}

/** The actions that a button of the form names. */
export const triggerOf = (form: FormObject, { action }: FormButton): ActionTrigger => (action && form.actions?.[action.actionId]) ?? {};

/** Names a field's row: its input, its label, its error. */
export const fieldKey = (form: FormObject, fieldId: string) => `${form.id}-${fieldId}`;

const isRelation = ({ type }: FormFieldDefinition) => typeof type === 'object';
const inputObjectId = (form: FormObject, field: FormFieldDefinition) => (isRelation(field) && field.binding?.id) || fieldKey(form, field.fieldId);

/** The input id under which the field's value is kept. */
export const fieldInputId = (form: FormObject, field: FormFieldDefinition, standpoint: Standpoint) => inputIdOf(standpoint, inputObjectId(form, field));

/** What the fields show of the form's record until the user changes them. A stored password is never shown. */
export const valuesOf = (form: FormObject, record: DataRecord, standpoint: Standpoint) =>
  Object.fromEntries(
    form.attributes.fields.map(field => [fieldInputId(form, field, standpoint), field.type === 'password' ? undefined : getFieldValue(record, field.fieldId)]),
  );

/** What stands in the fields, as it is saved. */
export function valuesIn(form: FormObject, context: Context): Values {
  const valueIn = (field: FormFieldDefinition) => {
    const dataType = typeof field.type === 'string' ? field.type : undefined;
    return getActionSourceValue({ type: sourceTypes.INPUT, objectId: fieldInputId(form, field, context), dataType }, { ...context, isAction: true });
  };
  return Object.fromEntries(form.attributes.fields.map(field => [field.fieldId, valueIn(field)]));
}

export function labelOf(form: FormObject, { fieldId, label }: FormFieldDefinition): ObjectDefinition {
  const { labels } = form.attributes.fieldStyles ?? {};
  const attributes = { fontSize: 14, fontFamily: '@body', color: '#000', text: label, ...labels };
  return { id: `${fieldKey(form, fieldId)}-label`, type: objectTypes.LABEL, layout: { flex: 1 }, attributes };
}

export const checkboxOf = (form: FormObject, { fieldId, label }: FormFieldDefinition): ObjectDefinition => ({
  id: fieldKey(form, fieldId),
  type: objectTypes.CHECKBOX,
  layout: { marginRight: 10 },
  attributes: {
    label,
    activeColor: form.attributes.submitButton.backgroundColor ?? '#6200ee',
    inactiveColor: form.attributes.fieldStyles?.inputs?.borderColor ?? '#ccc',
  },
});

/** The object that takes a field's value. */
export function inputOf(form: FormObject, field: FormFieldDefinition, failed: boolean, marginTop: number): ObjectDefinition {
  const { fieldStyles: { inputs = {}, fontFamily = '@body' } = {}, width } = form.attributes;
  const { errorColor = 'red', borderColor = '#ddd', borderRadius = 4, fontSize = 16, padding = 10 } = inputs;
  const multiline = field.multiline || inputs.multiline;
  const { type, ...special } = (isRelation(field) ? { type: objectTypes.SELECT } : kinds[field.type as string]?.(field, form)) ?? { type: objectTypes.INPUT };
  return {
    id: inputObjectId(form, field),
    type,
    dataBinding: isRelation(field) && field.binding ? { ...field.binding, bindingType: 'list' } : undefined,
    layout: { marginTop },
    attributes: {
      borderWidth: 1,
      ...inputs,
      height: fontSize * 1.3 + 2 * padding,
      ...special,
      ...(multiline && { height: 80 }),
      fontFamily,
      fontSize,
      multiline,
      width,
      borderColor: failed ? errorColor : borderColor,
      borderStyle: 'solid',
      borderRadius,
      backgroundStyle: 'color',
      padding: padding || 10,
      placeholder: field.placeholder,
      label: field.label,
      icon: field.icon,
    },
  };
}

type Kind = (field: FormFieldDefinition, form: FormObject) => { readonly type: string; readonly [attribute: string]: unknown };
const kinds: { readonly [fieldType: string]: Kind } = {
  text: ({ fieldId }) => ({ type: objectTypes.INPUT, inputType: fieldId === 'email' ? 'email' : undefined }),
  number: () => ({ type: objectTypes.INPUT, inputType: 'number' }),
  password: () => ({ type: objectTypes.INPUT, inputType: 'password' }),
  date: () => ({ type: objectTypes.DATE_PICKER }),
  dateOnly: ({ datePickerStyle = 'dateOnly' }) => ({ type: objectTypes.DATE_PICKER, datePickerStyle }),
  location: () => ({ type: objectTypes.LOCATION_INPUT }),
  file: (_, { attributes }) => ({ type: objectTypes.FILE_UPLOAD, height: 80, color: attributes.fieldStyles?.inputs?.accentColor ?? '#6200f3' }),
  image: (_, { attributes: { fieldStyles, width } }) => ({
    type: objectTypes.IMAGE_UPLOAD,
    imageUploadType: 'fullWidth',
    height: width ? Math.round((width * 2) / 3) : 140,
    color: fieldStyles?.inputs?.accentColor,
  }),
};
