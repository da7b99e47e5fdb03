import type { Context } from '../../bindings/context.ts';
import { evaluateBinding, getObjectBinding } from '../../bindings/evaluate.ts';
import { getFieldValue } from '../../bindings/fields.ts';
import type { DataRecord } from '../../data/state.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';

export interface Option {
  readonly value: unknown;
  readonly label: string;
}

/** The records to choose from: nothing while they are on their way. */
export function getOptions(object: ObjectDefinition, context: Context): readonly Option[] | undefined {
  const { select } = object.attributes ?? {};
  const binding = select ?? object.dataBinding;
  const { labelField, valueField = 'id' } = binding?.options ?? {};
  if (!labelField) return [];
  const records = select ? evaluateBinding(select, context) : getObjectBinding(object, context);
  if (!Array.isArray(records)) return undefined;
  return records.map((record: DataRecord) => ({ value: record[valueField], label: String(getFieldValue(record, labelField) ?? '') }));
}
