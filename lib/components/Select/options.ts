import type { Context } from '../../bindings/context.ts';
import { evaluateBinding } from '../../bindings/evaluate.ts';
import { getFieldValue } from '../../bindings/fields.ts';
import type { DataRecord } from '../../data/state.ts';
import type { Binding } from '../../definition/binding.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';

export interface Option {
  readonly value: unknown;
  readonly label: string;
}

/** The list to choose from. It says which field names a record. */
export const getListBinding = ({ id, attributes, dataBinding }: ObjectDefinition): Binding | undefined =>
  attributes?.select?.options?.labelField ? attributes.select : dataBinding && { ...dataBinding, id };

/** The records to choose from: nothing while they are on their way. */
export function getOptions(object: ObjectDefinition, context: Context): readonly Option[] | undefined {
  const binding = getListBinding(object);
  const { labelField, valueField = 'id' } = binding?.options ?? {};
  if (!labelField) return [];
  const records = evaluateBinding(binding, context);
  if (!Array.isArray(records)) return undefined;
  return records.map((record: DataRecord) => ({ value: record[valueField], label: String(getFieldValue(record, labelField) ?? '') }));
}
