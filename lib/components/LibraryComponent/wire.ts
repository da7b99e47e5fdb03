import { hasRole } from '../../bindings/solveBindings.ts';
import type { Id, RecordMeta } from '../../data/state.ts';
import type { LibraryComponentManifest, ManifestProp } from '../../definition/manifest.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';

type Props = { readonly [name: string]: any };
/** One record of a list prop, as it is solved. */
export type Item = Props & { readonly id: Id; readonly _meta?: RecordMeta };

/** A place among the props that takes a function, by itself or beside a value. */
export interface Slot {
  readonly kind: 'action' | 'autosaveInput' | 'formValue';
  readonly path: readonly string[];
  /** What the definition has there. */
  readonly given?: any;
  /** The list prop of which every record has one. */
  readonly list?: string;
  readonly prop?: ManifestProp;
}

export function slotsOf({ attributes, actionRefs = [] }: ObjectDefinition, { props, childComponents = [] }: LibraryComponentManifest): readonly Slot[] {
  const slot = (kind: Slot['kind'], path: readonly string[], prop?: ManifestProp): Slot => {
    const entry = [...props, ...childComponents].find(({ name }) => name === path[0]);
    const given = path.reduce((found, name) => found?.[name], attributes);
    return { kind, path, given, list: entry && hasRole(entry, 'listItem') ? entry.reference : undefined, prop };
  };
  const all = [
    ...props.map(prop => ({ prop, path: [prop.name] })),
    ...childComponents.flatMap(({ name, props }) => props.map(prop => ({ prop, path: [name, prop.name] }))),
  ];
  const inputs = (kind: 'autosaveInput' | 'formValue') => all.filter(({ prop }) => hasRole(prop, kind)).map(({ prop, path }) => slot(kind, path, prop));
  return [
    ...actionRefs.map(ref => slot('action', ref.split('.').slice(1))),
    // What the screen leaves out stays absent: the component then keeps its own state.
    ...inputs('autosaveInput').filter(({ given, prop }) => given && !hasRole(prop!, 'formValue')),
    ...inputs('formValue').filter(({ list }) => !list),
  ];
}

/** Puts into the solved props what the component can call. A record that hasn't changed is the same one again, so that its row isn't drawn anew. */
export function createWiring(slots: readonly Slot[], fill: (slot: Slot, value: any, item?: Item) => unknown) {
  const wired = new WeakMap<Item, Item>();
  const lists = [...new Set(slots.flatMap(({ list }) => list ?? []))];

  const put = <T extends Props>(props: T, list?: string, item?: Item): T =>
    slots.filter(slot => slot.list === list).reduce((filled, slot) => change(filled, slot.path, value => fill(slot, value, item)) as T, props);
  const putInto = (item: Item, list: string): Item => {
    const known = wired.get(item) ?? put(item, list, item);
    wired.set(item, known);
    return known;
  };
  return (props: Props): Props => {
    const items = lists.filter(list => props[list]).map(list => [list, props[list].map((item: Item) => putInto(item, list))]);
    return { ...put(props), ...Object.fromEntries(items) };
  };
}

const change = (props: Props, [name, ...rest]: readonly string[], by: (value: any) => unknown): Props => ({
  ...props,
  [name!]: rest.length ? change(props[name!] ?? {}, rest, by) : by(props[name!]),
});
