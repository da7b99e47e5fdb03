import { isExternalCollection } from '../data/externalCollections.ts';
import type { ActionTrigger } from '../definition/action.ts';
import { type Binding, type BindingSource, dataTypes, selectorTypes, sourceTypes, type Value } from '../definition/binding.ts';
import type { ScreenDefinition } from '../definition/screen.ts';
import { getActionSources } from './actionSources.ts';
import type { Context } from './context.ts';
import { getSourceId } from './evaluate.ts';
import { getExternalCollectionBindings } from './externalCollections.ts';
import { getDataType, isComputed, isSettled } from './filters.ts';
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
  isSource,
  ownsList,
  remembered,
} from './sources.ts';

/** A record or a list that something on the screen reads. */
export interface Wish {
  readonly bindingId: string;
  readonly source: BindingSource;
  /** The server sends what it computes over the list, and not its records. */
  readonly isAggregate: boolean;
  /** Others are asked for with settings that are read from here. */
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

/** Where records are: those of a wish, or of the rows of a list and the relations from there. */
interface Place {
  readonly wish?: Wish;
  readonly listId?: string;
  readonly path: readonly string[];
}
interface Need {
  readonly place: Place;
  /** The table of which only the number of records is read. */
  readonly counted?: string;
}

/** Works out what a screen has to ask for: once, since for whom and for which record is known only later. */
export function makePlan(bindings: Bindings, context: Context): readonly Wish[] {
  const wishes = collectWishes(bindings, context);
  const datasources = context.services.getDatasources();
  const settings = wishes.flatMap(({ source: { datasourceId, tableId } }) => {
    const table = { datasource: datasources[datasourceId!], tableId: tableId! };
    return isExternalCollection(table) ? Object.entries(getExternalCollectionBindings(table)) : [];
  });
  return [...wishes, ...collectWishes(settings, context).map(wish => ({ ...wish, fetchFirst: true }))];
}

function collectWishes(bindings: Bindings, context: Context): readonly Wish[] {
  const wishes: Wish[] = [];
  const needs: Need[] = [];
  const lists = new Map<string, Place>();
  const names = new Set(bindings.map(([id]) => id));
  const done = new Set<string | undefined>();

  /** `row`: the record that a filter tests, whatever its bindings call it. */
  function visit(value: Value, id?: string, binding?: Binding, row?: Place) {
    if (!value || typeof value !== 'object') return;
    if (isBinding(value)) {
      const name = id ?? value.id;
      if (!row && name !== undefined && done.has(name)) return;
      done.add(name);
      visit(value.source, name, value, row);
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

  function visitSource(source: BindingSource, id: string | undefined, binding: Binding | undefined, row: Place | undefined) {
    const found = getDataSource(isReference(source) ? source.source!.source : source);
    if (!found) return;
    const place = getBase(found).selector?.type === selectorTypes.LIST_ITEM ? needFromRow(source, found, binding, row) : wishFor(source, found, id, binding);
    if (!isList(found)) return;
    for (const name of [id, binding?.id]) if (name !== undefined) lists.set(name, place);
    visitFilter(found, place);
  }

  function needFromRow(source: BindingSource, found: BindingSource, binding: Binding | undefined, row: Place | undefined): Place {
    const start = row ?? { listId: getBase(found).selector!.listObjectId, path: [] };
    const place = { ...start, path: [...start.path, ...getPath(found)] };
    const isNumber = source.type === sourceTypes.COUNT && binding?.bindingType !== 'visibility' && !getGroups(found.options?.filter).length;
    needs.push({ place, counted: isNumber ? found.tableId : undefined });
    return place;
  }

  function wishFor(source: BindingSource, found: BindingSource, id: string | undefined, binding: Binding | undefined): Place {
    const isOwn = ownsList(found) && source.type !== sourceTypes.AUTOSAVE;
    const path = isOwn ? [] : getPath(found);
    const isWhole = isAggregateType(source.type) && !isComputed(found);
    const wish: Wish = {
      bindingId: isWhole || id === undefined ? getSourceId(found) : id,
      source: isOwn ? found : getBase(found),
      fetchFirst: false,
      isAggregate: isOwn && isAggregateType(source.type) && !isWhole && id !== undefined && names.has(id),
      listenForChanges: binding?.options?.listenForChanges === true,
      paginate: binding?.options?.paginate === true,
      includes: new Set(path.length ? [path.join('.')] : []),
      counts: new Set(),
    };
    wishes.push(wish);
    return { wish, path };
  }

  /** What a filter reads of the records comes along with them, unless the server's test is enough. */
  function visitFilter(list: BindingSource, place: Place) {
    if (place.wish?.isAggregate) return;
    const isAsked = place.wish?.source === list;
    for (const condition of getGroups(list.options?.filter).flat()) {
      if (isAsked && isSettled(condition, list, context)) continue;
      const { fieldId } = condition;
      if (typeof fieldId !== 'string') visit(fieldId, undefined, undefined, place);
      else if (getDataType(condition, list, context) === dataTypes.LIST) needs.push({ place: { ...place, path: [...place.path, fieldId] } });
    }
  }

  for (const [id, value] of bindings) visit(value, id);
  for (const { place, counted } of needs) {
    const { wish, path = [] } = locate(place, lists) ?? {};
    if (!wish || !path.length) continue;
    const isNumber = counted !== undefined && path.length === 1 && ownsList(wish.source) && !isRead(counted, bindings, wish.bindingId);
    wish[isNumber ? 'counts' : 'includes'].add(path.join('.'));
  }
  return wishes;
}

/** The id of the record that another belongs to stands in that other one. */
const isReference = ({ type, fieldId, source }: BindingSource) =>
  type === sourceTypes.FIELD && fieldId === 'id' && source?.type === sourceTypes.BELONGS_TO && !isList(source);

/** From the rows of a list to the request that brings them. */
function locate(place: Place, lists: ReadonlyMap<string, Place>, depth = 0): Place | undefined {
  const outer = place.wish || depth > 9 ? undefined : lists.get(place.listId!);
  return outer ? locate({ ...outer, path: [...outer.path, ...place.path] }, lists, depth + 1) : place;
}

/** Where the records themselves are shown too, their number is that of the records. */
const isRead = (tableId: string, bindings: Bindings, listId: string) =>
  bindings.some(([id, value]) => {
    const source = isBinding(value) ? value.source : value;
    return id !== listId && isSource(source) && source.type !== sourceTypes.COUNT && (source.source?.tableId === tableId || source.tableId === tableId);
  });
