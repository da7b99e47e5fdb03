import { isExternalCollection } from '../data/externalCollections.ts';
import type { ActionTrigger } from '../definition/action.ts';
import { type Binding, type BindingSource, dataTypes, sourceTypes, type Value } from '../definition/binding.ts';
import type { ScreenDefinition } from '../definition/screen.ts';
import { getActionSources } from './actionSources.ts';
import type { Context } from './context.ts';
import { getSourceId } from './evaluate.ts';
import { getExternalCollectionBindings } from './externalCollections.ts';
import { canServerCount, getDataType, isLeftToServer } from './filters.ts';
import {
  getBase,
  getComparisons,
  getDataSource,
  getGroups,
  getParts,
  getPath,
  isAggregateType,
  isBinding,
  isList,
  isRow,
  isSource,
  remembered,
} from './sources.ts';
import { warnOnce } from './warnOnce.ts';

/** A record or a list that something on the screen reads. */
export interface Wish {
  readonly bindingId: string;
  readonly source: BindingSource;
  /** The server sends what it computes over the list, and not its records. */
  readonly isAggregate: boolean;
  /** The settings of an outside service are read from here, so it is asked for before all others. */
  readonly fetchFirst: boolean;
  readonly listenForChanges: boolean;
  readonly paginate: boolean;
  /** Relations whose records come along, as paths. */
  readonly includes: Set<string>;
  /** Relations of which only the number comes along. */
  readonly counts: Set<string>;
}

/** Bindings by the ids under which their records are kept. Those without one have a name of their own. */
export type Bindings = readonly (readonly [id: string | undefined, value: Value])[];

/** Everything that a screen reads: its bindings, and what its actions write and send. */
export const getScreenBindings = remembered(({ dataBindings = {}, actions = {}, componentActions = {} }: ScreenDefinition): Bindings => {
  const triggers: readonly ActionTrigger[] = [...Object.values(actions).flatMap(ofObject => Object.values(ofObject)), ...Object.values(componentActions)];
  const sources = triggers.flatMap(trigger => (trigger.actions ?? []).flatMap(getActionSources));
  return [...Object.entries(dataBindings), ...sources.map(([, value]) => [undefined, value] as const)];
});

/** Leads to records: from those of a wish, or from the rows of a list whose wish isn't known yet, along relations. */
interface Trail {
  readonly wish?: Wish;
  readonly listId?: string;
  readonly path: readonly string[];
}
/** What has to come along with the records at the start of a trail. */
interface Need {
  readonly trail: Trail;
  /** The table of which only the number of records is read. */
  readonly counted?: string;
}

/**
 * Works out what a screen has to ask for: once, since for whom and for which record is known only later.
 *
 * An example: a screen about a class shows the class's name and its students, each with the name of the size that they wear and the
 * number of their classes. It has four bindings:
 *
 *     title   the field "name" of the class on the route
 *     rows    the students of that class, a list
 *     label   in a row of `rows`: the field "label" of the student's "size"
 *     number  in a row of `rows`: the count of the student's "classes"
 *
 * 1. `visit` goes through them. `title` and `rows` start from something that a request can name, so each makes a wish: one for the class,
 *    one for the students of the class. That the students hang on the class makes no difference, since a list is always asked for by itself.
 * 2. `label` and `number` start from a row, and no request can name that. They become needs, each with its trail: "from the rows of
 *    `rows` along size", "from the rows of `rows` along classes". Which wish brings those rows may not be known yet: bindings come in any
 *    order, and a list may stand in the row of another list.
 * 3. At the end `locate` follows each trail back to its wish, through as many lists as there are, and the wish learns what its records
 *    have to bring along. The size comes as a record (`includes`), of the classes only the number is read (`counts`).
 *
 * What is left are two wishes, and so two requests: the class, and its students with include=size and counts=classes.
 */
export function makePlan(bindings: Bindings, context: Context): readonly Wish[] {
  const wishes = collectWishes(bindings, context);
  const datasources = context.services.getDatasources();
  const settings = wishes.flatMap(({ source: { datasourceId, tableId } }) => {
    const table = { datasource: datasources[datasourceId!], tableId: tableId! };
    return isExternalCollection(table) ? Object.entries(getExternalCollectionBindings(table)) : [];
  });
  return [...wishes, ...collectWishes(settings, context).map(wish => ({ ...wish, fetchFirst: true }))];
}

/** What can't be planned is left out, and doesn't take the rest of the screen along. */
export function orSkip<T>(value: Value, plan: () => T): T | undefined {
  try {
    return plan();
  } catch (error) {
    warnOnce(`SKIPPING ERRONEOUS DEPENDENCY ${error instanceof Error ? error.message : error} ${JSON.stringify(value)}`);
  }
}

function collectWishes(bindings: Bindings, context: Context): readonly Wish[] {
  const wishes: Wish[] = [];
  const needs: Need[] = [];
  /** Where the rows of each list come from, by all its names. */
  const lists = new Map<string, Trail>();
  const names = new Set(bindings.map(([id]) => id));
  const done = new Set<string | undefined>();

  /** `row`: the record that a filter tests, whatever its bindings call it. */
  function visit(value: Value, id?: string, binding?: Binding, row?: Trail) {
    if (!value || typeof value !== 'object') return;
    if (isBinding(value)) {
      const name = id ?? value.id;
      if (!row && name !== undefined && done.has(name)) return;
      done.add(name);
      // A binding inside another one keeps its records under its own id.
      visit(value.source, isBinding(value.source) ? undefined : name, value, row);
      getComparisons(value).forEach(visitOther);
    } else if (isSource(value)) {
      visitSource(value, id, binding, row);
      getParts(value).forEach(visitOther);
    } else for (const part of getParts(value)) visit(part, undefined, undefined, row);
  }

  /** To compare with a record its id is enough: a selector knows it, or the record that belongs to it. */
  function visitOther(value: Value) {
    if (isSource(value) && value.selector) return;
    visit(isSource(value) && value.type === sourceTypes.BELONGS_TO && !isList(value) ? value.source : value);
  }

  function visitSource(source: BindingSource, id: string | undefined, binding: Binding | undefined, row: Trail | undefined) {
    const found = getDataSource(isReference(source) ? source.source!.source : source);
    if (!found) return;
    const trail = isRow(getBase(found)) ? needFromRow(source, found, binding, row) : wishFor(source, found, id, binding);
    if (!isList(found)) return;
    for (const name of [id, binding?.id]) if (name !== undefined) lists.set(name, trail);
    visitFilter(found, trail);
  }

  function needFromRow(source: BindingSource, found: BindingSource, binding: Binding | undefined, row: Trail | undefined): Trail {
    const start = row ?? { listId: getBase(found).selector!.listObjectId, path: [] };
    const trail = { ...start, path: [...start.path, ...getPath(found)] };
    // The server sends the number with the one record that the list hangs on. For the lists of several records together it sends none.
    const isOfOne = source.type === sourceTypes.COUNT && found.source !== undefined && !isList(found.source);
    const isNumber = isOfOne && binding?.bindingType !== 'visibility' && !getGroups(found.options?.filter).length;
    needs.push({ trail, counted: isNumber ? found.tableId : undefined });
    return trail;
  }

  function wishFor(source: BindingSource, found: BindingSource, id: string | undefined, binding: Binding | undefined): Trail {
    const isOwn = isList(found) && source.type !== sourceTypes.AUTOSAVE;
    const path = isOwn ? [] : getPath(found);
    // Where the device has to count, the records come, and are kept under the list's own name.
    const name = isAggregateType(source.type) && !canServerCount(found) ? undefined : id;
    const wish: Wish = {
      bindingId: name ?? getSourceId(found),
      source: isOwn ? found : getBase(found),
      fetchFirst: false,
      isAggregate: isAggregateType(source.type) && name !== undefined && names.has(name),
      listenForChanges: binding?.options?.listenForChanges === true,
      paginate: binding?.options?.paginate === true,
      includes: new Set(path.length ? [path.join('.')] : []),
      counts: new Set(),
    };
    wishes.push(wish);
    return { wish, path };
  }

  /** What a filter reads of the records comes along with them, unless the server's test is enough. */
  function visitFilter(list: BindingSource, trail: Trail) {
    if (trail.wish?.isAggregate) return;
    const isAsked = trail.wish?.source === list;
    for (const condition of getGroups(list.options?.filter).flat()) {
      if (isAsked && isLeftToServer(condition, list, context)) continue;
      const { fieldId } = condition;
      if (typeof fieldId !== 'string') visit(fieldId, undefined, undefined, trail);
      else if (getDataType(condition, list, context) === dataTypes.LIST) needs.push({ trail: { ...trail, path: [...trail.path, fieldId] } });
    }
  }

  for (const [id, value] of bindings) orSkip(value, () => visit(value, id));
  for (const { trail, counted } of needs) {
    const { wish, path = [] } = locate(trail, lists) ?? {};
    if (!wish || !path.length) continue;
    const isNumber = counted !== undefined && isList(wish.source) && !isRead(counted, bindings, wish.bindingId);
    wish[isNumber ? 'counts' : 'includes'].add(path.join('.'));
  }
  return wishes;
}

/** Whether a source is only the id of the record that another record belongs to: that other record holds it already. */
const isReference = ({ type, fieldId, source }: BindingSource) =>
  type === sourceTypes.FIELD && fieldId === 'id' && source?.type === sourceTypes.BELONGS_TO && !isList(source);

/** From the rows of a list to the request that brings them. */
function locate(trail: Trail, lists: ReadonlyMap<string, Trail>, depth = 0): Trail | undefined {
  const outer = trail.wish || depth > 9 ? undefined : lists.get(trail.listId!);
  return outer ? locate({ ...outer, path: [...outer.path, ...trail.path] }, lists, depth + 1) : trail;
}

/** Whether the screen also shows the records of a table: then it counts those, and needs no number from the server. */
const isRead = (tableId: string, bindings: Bindings, listId: string) =>
  bindings.some(([id, value]) => {
    const source = isBinding(value) ? value.source : value;
    return id !== listId && isSource(source) && source.type !== sourceTypes.COUNT && (source.source?.tableId === tableId || source.tableId === tableId);
  });
