import type { Datasource, TableDefinition } from '../definition/app.ts';
import type { Binding, Value } from '../definition/binding.ts';
import type { Context } from './context.ts';
import { getBindingValue } from './evaluate.ts';
import { remembered } from './sources.ts';

/** A table whose records lie behind an outside service. */
interface ExternalTable {
  readonly datasource?: Datasource;
  readonly tableId: string;
}

const settingsOf = ({ datasource, tableId }: ExternalTable): TableDefinition | undefined => datasource?.tables?.[tableId];
const isText = (value: Value): value is readonly Value[] => Array.isArray(value);

/** The bindings in the settings of a table: what they read has to be there before the service can be asked. */
export const getExternalCollectionBindings = (table: ExternalTable): { readonly [id: string]: Binding } => bindingsOf(settingsOf(table) ?? nothing);
const nothing: TableDefinition = { fields: {} };
const bindingsOf = remembered(({ auth = [], endpoints = {} }: TableDefinition) => {
  const texts = [...auth.map(({ value }) => value), ...Object.values(endpoints).map(({ url }) => url)].filter(isText);
  const bindings = texts.flat().filter((part): part is Binding => Object(part).id !== undefined);
  // The first of each id counts, and so does its place.
  return Object.fromEntries([...bindings, ...[...bindings].reverse()].map(binding => [binding.id, binding]));
});

/** A text with its bindings evaluated. The rows around an object have no part in it. */
const evaluate = (value: Value, context: Context) => getBindingValue(value, { ...context, row: undefined });

/** The settings with their texts evaluated. Nothing where there is none: the server knows the others itself. */
export function resolveAuth(table: ExternalTable, context: Context): TableDefinition['auth'] {
  const { auth = [] } = settingsOf(table) ?? nothing;
  if (!auth.some(({ value }) => isText(value))) return undefined;
  return auth.map(entry => (isText(entry.value) ? { ...entry, value: evaluate(entry.value, context) as string } : entry));
}

export function resolveEndpoints(table: ExternalTable, context: Context): TableDefinition['endpoints'] {
  const endpoints = Object.entries(settingsOf(table)?.endpoints ?? {});
  if (!endpoints.some(([, { url }]) => isText(url))) return undefined;
  return Object.fromEntries(endpoints.map(([name, entry]) => [name, isText(entry.url) ? { ...entry, url: evaluate(entry.url, context) as string } : entry]));
}
