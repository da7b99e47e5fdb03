import { type ActionItem, type ActionTrigger, actionTypes, BACK } from '../lib/definition/action.ts';
import type { AppDefinition } from '../lib/definition/app.ts';
import { type BindingSource, selectorTypes } from '../lib/definition/binding.ts';
import { type ObjectDefinition, objectTypes, type ScreenDefinition } from '../lib/definition/screen.ts';

type TableIds = ReadonlySet<string>;
interface Way {
  readonly from: string;
  readonly to: string;
  /** What joins the records that the opening screen was handed. A push brings nothing but its own. */
  readonly adds: TableIds;
  /** What leaves them: a created record stands in its place, and none was created. */
  readonly drops: TableIds;
  readonly isPush: boolean;
}
type Triggers = { readonly [id: string]: ActionTrigger } | undefined;

/** A screen that reads a record which some way there doesn't hand it. Screens and tables go by their ids. */
interface Lack {
  readonly screen: string;
  readonly tables: readonly string[];
  readonly from: readonly string[];
}

function visit(part: unknown, meet: (part: any) => void) {
  if (!part || typeof part !== 'object') return;
  meet(part);
  for (const inner of Object.values(part)) visit(inner, meet);
}

function readsOf({ dataBindings, actions }: ScreenDefinition): TableIds {
  const tables = new Set<string>();
  visit([dataBindings, actions], part => part.selector?.type === selectorTypes.ROUTE_PARAM && tables.add(part.tableId));
  return tables;
}

const tableOf = ({ tableId }: BindingSource) => tableId!;

function waysFrom(from: string, { layout, componentActions }: ScreenDefinition): readonly Way[] {
  const ways: Way[] = [];
  const follow = (triggers: Triggers, around: readonly string[]) => {
    for (const { actions = [] } of Object.values(triggers ?? {})) {
      const created: string[] = [];
      for (const { actionType, options = {} } of actions as readonly ActionItem[]) {
        if (actionType === actionTypes.CREATE_OBJECT) created.push(options.tableId);
        const params: readonly BindingSource[] = Object.values<any>(options.params ?? {}).filter(({ tableId }) => tableId);
        const known = new Set([...around, ...created]);
        const drops = new Set(params.filter(({ selector }) => selector?.type === selectorTypes.CREATED_OBJECT).map(tableOf)).difference(known);
        const given = new Set(params.map(tableOf)).difference(drops);
        if (actionType === actionTypes.NAVIGATE && options.target !== BACK)
          ways.push({ from, to: options.target, adds: known.union(given), drops, isPush: false });
        if (actionType === actionTypes.PUSH_NOTIFICATION && options.screenId) ways.push({ from, to: options.screenId, adds: given, drops, isPush: true });
      }
    }
  };
  const walk = ({ type, attributes, dataBinding, actions, children = [] }: ObjectDefinition, outer: readonly string[]) => {
    const lists: string[] = [];
    const own = type === objectTypes.LIBRARY_COMPONENT ? [dataBinding, attributes] : [dataBinding];
    visit(own, part => part.bindingType === 'list' && lists.push(part.source.tableId));
    const around = [...outer, ...lists];
    follow(actions, type === objectTypes.FORM && attributes!.reference === 'new' ? [...around, attributes!.collection.tableId] : around);
    for (const child of children) walk(child, around);
  };
  for (const object of [...layout.body, ...layout.fixed]) walk(object, []);
  follow(componentActions, []);
  return ways;
}

/** Follows every way from the first screens, and keeps for each screen the records that all ways there hand it. */
export function findLacks({ components, launchComponentId, authComponentId = launchComponentId }: AppDefinition): readonly Lack[] {
  const ways = Object.entries(components).flatMap(([id, screen]) => waysFrom(id, screen));
  const none: TableIds = new Set();
  const handed = new Map([launchComponentId, authComponentId].map(id => [id, none]));
  const brings = ({ from, adds, drops, isPush }: Way) => new Set([...(isPush ? none : handed.get(from)!.difference(drops)), ...adds]);
  for (let changed = true; changed; ) {
    changed = false;
    for (const way of ways) {
      if (!handed.has(way.from)) continue;
      const known = handed.get(way.to);
      const brought = brings(way);
      const common = known?.intersection(brought) ?? brought;
      if (known?.size === common.size) continue;
      handed.set(way.to, common);
      changed = true;
    }
  }
  return [...handed].flatMap(([screen, has]) => {
    const here = ways.filter(way => way.to === screen && handed.has(way.from));
    // Where one way takes a record out on purpose, the screen can do without it.
    const tables = [...readsOf(components[screen]!)].filter(table => !has.has(table) && !here.some(way => way.drops.has(table)));
    const from = here.filter(way => tables.some(table => !brings(way).has(table)));
    return tables.length ? [{ screen, tables, from: [...new Set(from.map(way => way.from))] }] : [];
  });
}
