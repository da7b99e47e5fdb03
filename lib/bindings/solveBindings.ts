import { getValue } from '../data/formInputs.ts';
import { remember } from '../data/remember.ts';
import { inputIdOf, type Row } from '../data/standpoint.ts';
import type { DataRecord, Id } from '../data/state.ts';
import type { AppDefinition } from '../definition/app.ts';
import type { Binding } from '../definition/binding.ts';
import type { LibraryComponentManifest, ManifestChild, ManifestProp, Role } from '../definition/manifest.ts';
import type { ObjectDefinition } from '../definition/screen.ts';
import type { Context } from './context.ts';
import { evaluateBinding } from './evaluate.ts';
import { formatLibraryValue } from './libraryValues.ts';
import { isBinding } from './sources.ts';
import { normalizeStyles } from './theme.ts';
import { holds } from './visibility.ts';

type Props = { readonly [name: string]: any };
export interface Solved {
  /** What the component receives, apart from functions. */
  readonly componentProps?: Props;
  /** The records of its lists, by the ids of their bindings. */
  readonly bindingValues?: { readonly [bindingId: string]: readonly Props[] };
}

export const hasRole = ({ role }: Pick<ManifestProp, 'role'>, name: Role) => [role].flat().includes(name);
const isOfItems = (entry: ManifestProp | ManifestChild) => hasRole(entry, 'listItem') && entry.reference !== undefined;

export const getManifest = ({ attributes, libraryComponentManifest }: ObjectDefinition, { libraryComponentManifests }: AppDefinition) =>
  libraryComponentManifests[attributes?.libraryName]?.[attributes?.componentName] ?? libraryComponentManifest;

/** The props of a library component, as its manifest asks for them. */
export function solveBindings(object: ObjectDefinition, context: Context): Solved {
  const app = context.services.getApp();
  const manifest = getManifest(object, app);
  if (!manifest) return {};
  const { attributes = {} } = object;
  const globals = app.libraryGlobals?.[attributes.libraryName]?.[attributes.componentName] ?? {};
  const { props, childComponents = [] } = manifest;
  const bindingValues: { [bindingId: string]: readonly Props[] } = {};
  const own = props.filter(prop => !isOfItems(prop));
  const componentProps: { [name: string]: unknown } = { ...solveGroup(own, attributes, globals, context, object.id), ...getStyles(props, attributes, app) };
  for (const { name } of own) {
    const binding = attributes[name];
    const records = componentProps[name];
    if (!isBinding(binding) || !Array.isArray(records) || !records.every(isRecord)) continue;
    componentProps[name] = bindingValues[binding.id!] = solveItems(object, manifest, name, records, context);
  }
  for (const child of childComponents) {
    const { name } = child;
    // What stands in the records is solved with them. Only its looks are the same for all.
    const solved = isOfItems(child)
      ? getStyles(child.props, attributes[name] ?? {}, app)
      : solveChild(child, attributes, globals[name] ?? {}, context, `${object.id}.${name}`);
    componentProps[name] = solved;
  }
  return { componentProps, bindingValues };
}

const isRecord = (value: unknown): value is DataRecord => typeof value === 'object' && value !== null && 'id' in value;

/** Props that stand together. One whose record lacks the value is absent. */
function solveGroup(props: readonly ManifestProp[], values: Props, globals: Props, context: Context, inputs?: string): { [name: string]: unknown } {
  const solved: { [name: string]: unknown } = {};
  for (const prop of props) {
    const { name } = prop;
    const value = solveProp(prop, prop.global ? globals[name] : values[name], values, context);
    if (inputs && hasRole(prop, 'formValue')) solved[name] = { value: readInput(`${inputs}.${name}`, context), initial: value };
    else if (value !== undefined) solved[name] = value;
  }
  return solved;
}

function solveChild({ name, props }: ManifestChild, attributes: Props, globals: Props, context: Context, inputs?: string) {
  const values = attributes[name] ?? {};
  return { ...solveGroup(props, values, globals, context, inputs), ...getStyles(props, values, context.services.getApp()) };
}

/** The looks of those props that are texts. */
function getStyles(props: readonly ManifestProp[], values: Props, { branding }: AppDefinition): { readonly styles?: Props } {
  const styles = props.filter(prop => prop.styles).map(prop => [prop.name, normalizeStyles(prop, values, branding)]);
  return styles.length ? { styles: Object.fromEntries(styles) } : {};
}

const readInput = (id: string, context: Context) => context.read(state => getValue(state, context.route.key, inputIdOf(context, id)));

function solveProp(prop: ManifestProp, entry: any, values: Props, context: Context): unknown {
  if (!entry) return formatLibraryValue(entry, prop, undefined, values, context);
  if (prop.type === 'object' && !isBinding(entry)) return prop.members ? solveGroup(prop.members, entry, {}, context) : entry;
  if (prop.type === 'condition') return holds(entry, context);
  const value = evaluateBinding(entry, context);
  return formatLibraryValue(value, prop, typeof entry === 'object' ? entry : undefined, values, context);
}

type Items = Map<Id, () => Props>;
/** What has been solved for a list prop, by the row or the route on which its object stands. */
const solvedItems = new WeakMap<object, WeakMap<Binding, Items>>();

function getItems(binding: Binding, around: object): Items {
  const ofThese = solvedItems.get(around) ?? new WeakMap<Binding, Items>();
  solvedItems.set(around, ofThese);
  const items: Items = ofThese.get(binding) ?? new Map();
  ofThese.set(binding, items);
  return items;
}

/** Each record of a list prop is solved by itself, and again only when it has something else to show: a changed row costs one row. */
function solveItems(
  object: ObjectDefinition,
  manifest: LibraryComponentManifest,
  prop: string,
  records: readonly DataRecord[],
  context: Context,
): readonly Props[] {
  const { route, row: outer, services } = context;
  const binding: Binding = object.attributes![prop];
  const items = getItems(binding, outer ?? route);
  const solve = ({ id, _meta }: DataRecord) => {
    const row: Row = { listIds: [binding.id!, object.id], datasourceId: _meta?.datasourceId, tableId: _meta?.tableId ?? '', id, outer };
    return remember(services.getStore().getState, read => ({
      ...solveItem(object, manifest, prop, { route, row, services, read, objectId: object.id }),
      id: _meta?.id ?? id,
      _meta,
    }));
  };
  return records.map(record => {
    const get = items.get(record.id) ?? solve(record);
    items.set(record.id, get);
    return context.read(get);
  });
}

function solveItem({ attributes = {} }: ObjectDefinition, { props, childComponents = [] }: LibraryComponentManifest, list: string, context: Context): Props {
  const isOfThis = (entry: ManifestProp | ManifestChild) => isOfItems(entry) && entry.reference === list;
  const children = childComponents.filter(isOfThis).map(child => [child.name, solveChild(child, attributes, {}, context)]);
  return { ...solveGroup(props.filter(isOfThis), attributes, {}, context), ...Object.fromEntries(children) };
}
