import type { ActionDefinition, ActionOf, ActionOptions, RecordSource } from '../lib/definition/action.ts';
import type { AppDefinition } from '../lib/definition/app.ts';
import type { Binding, BindingSource, DataType, Value } from '../lib/definition/binding.ts';
import type { ObjectDefinition, ScreenDefinition } from '../lib/definition/screen.ts';
import { manifests } from '../libraries/manifests.ts';

// The pieces of small definitions, for journeys through parts of the runtime.

const datasourceId = 'db';
type More = Partial<ObjectDefinition>;

export const all = (tableId: string, more?: Partial<BindingSource>): RecordSource => ({ type: 'data', dataType: 'list', datasourceId, tableId, ...more });
const one = (tableId: string, selector: BindingSource['selector']) => all(tableId, { dataType: 'object', selector });
export const inRow = (tableId: string, listObjectId: string) => one(tableId, { type: 'LIST_ITEM_SELECTOR', listObjectId });
export const onRoute = (tableId: string) => one(tableId, { type: 'ROUTE_PARAM_SELECTOR' });
export const field = (source: BindingSource, fieldId: string, dataType: DataType = 'text'): BindingSource => ({ type: 'field', dataType, fieldId, source });

let count = 0;
export const bind = (source: Value, more?: Partial<Binding>): Binding => ({ id: `binding ${++count}`, type: 'binding', source, ...more });
export const label = (...text: readonly Value[]): ObjectDefinition => ({ id: `label ${++count}`, type: 'label', attributes: { text, fontSize: 16 } });
export const list = (id: string, source: BindingSource, row: readonly ObjectDefinition[], more?: More): ObjectDefinition => ({
  id,
  type: 'list',
  dataBinding: bind(source, { id, bindingType: 'list' }),
  children: [{ id: `row of ${id}`, type: 'section', layout: { padding: 8 }, children: row }],
  ...more,
});

type Calls = { readonly [path: string]: readonly ActionDefinition[] };
/** "library.Component" with its props. What it calls is named by where it stands: `{ 'leftIcon.action': [back] }`. */
export function component(id: string, name: string, props: { readonly [name: string]: any }, calls: Calls = {}): ObjectDefinition {
  const [libraryName, componentName] = name.split('.');
  const attributes: { [name: string]: any } = { libraryName, componentName, ...props };
  for (const actionId of Object.keys(calls)) {
    const [first, second] = actionId.split('.') as [string, string?];
    const reference = { type: 'actionRef', actionId };
    attributes[first] = second ? { ...attributes[first], [second]: reference } : reference;
  }
  const actions = Object.fromEntries(Object.entries(calls).map(([path, actions]) => [path, { actions }]));
  return { id, type: 'libraryComponent', attributes, actionRefs: Object.keys(calls).map(path => `attributes.${path}`), actions };
}

/** A screen, with the tables of its bindings and actions that the runtime looks into. */
export function screen(id: string, ...children: readonly ObjectDefinition[]): ScreenDefinition {
  const dataBindings: { [id: string]: Binding } = {};
  const actions: { [id: string]: NonNullable<ObjectDefinition['actions']> } = {};
  const collect = (part: any) => {
    if (!part || typeof part !== 'object') return;
    if (part.type === 'binding') dataBindings[part.id] = part;
    if (part.children && part.actions) actions[part.id] = part.actions;
    Object.values(part).forEach(collect);
  };
  collect(children);
  return { id, name: id, dataBindings, actions, layout: { fixed: [], body: [{ id: `body of ${id}`, type: 'wrapper', layout: { paddingTop: 20 }, children }] } };
}

type Values = { readonly [fieldId: string]: Value };
const written = (values: Values) => Object.entries(values).map(([fieldId, source]) => ({ fieldId, source }));
export const go = (target: string, more?: Partial<ActionOptions['navigate']>): ActionOf<'navigate'> => ({
  id: `to ${target}`,
  actionType: 'navigate',
  options: { target, ...more },
});
export const create = (tableId: string, values: Values): ActionOf<'createObject'> => ({
  id: `create ${++count}`,
  actionType: 'createObject',
  options: { datasourceId, tableId, fields: written(values) },
});
export const update = (bindingId: RecordSource, values: Values): ActionOf<'updateObject'> => ({
  id: `update ${++count}`,
  actionType: 'updateObject',
  options: { bindingId, fields: written(values) },
});

/** The first screen is where it starts. */
export const app = (tables: { readonly [tableId: string]: { readonly fields: object } }, ...screens: readonly ScreenDefinition[]): AppDefinition => ({
  id: 'test',
  name: 'Test',
  launchComponentId: screens[0]!.id,
  libraryComponentManifests: manifests,
  datasources: { [datasourceId]: { tables } } as AppDefinition['datasources'],
  components: Object.fromEntries(screens.map(screen => [screen.id, screen])),
});
