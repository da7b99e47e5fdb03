import { getCurrentUserId } from '../data/authSlice.ts';
import { findRow } from '../data/standpoint.ts';
import type { Id } from '../data/state.ts';
import { type BindingSource, selectorTypes } from '../definition/binding.ts';
import type { Context } from './context.ts';
import { getInputId, getInputValue } from './inputs.ts';
import { getRouteParam } from './sources.ts';

type Select = (source: BindingSource, context: Context) => Id | null | undefined;

/** Each tells the id of the record that is meant. */
const selectors: { readonly [type: string]: Select } = {
  [selectorTypes.CURRENT_USER]: ({ datasourceId }, { read }) => read(state => getCurrentUserId(state, datasourceId!)),
  [selectorTypes.ROUTE_PARAM]: (source, { route }) => route.params[getRouteParam(source)!] as Id | undefined,
  [selectorTypes.LIST_ITEM]: ({ selector }, { row }) => findRow(row, selector!.listObjectId)?.id,
  [selectorTypes.SELECT_VALUE]: ({ selector }, context) => getInputValue(getInputId(selector!.selectObjectId, context), context) as Id | null | undefined,
  [selectorTypes.CREATED_OBJECT]: ({ datasourceId, tableId }, { run }) => run?.getCreatedObject(datasourceId!, tableId!),
};

export const hasSelector = ({ selector }: BindingSource) => selector !== undefined && selector !== null && selector.type in selectors;
export const select: Select = (source, context) => selectors[source.selector!.type]!(source, context);

/** A record that the screen holds anyway, or that nobody knows before the action runs. */
const unplanned: ReadonlySet<string> = new Set([selectorTypes.LIST_ITEM, selectorTypes.SELECT_VALUE, selectorTypes.CREATED_OBJECT]);
export const shouldSkipFetch = ({ selector }: BindingSource) => unplanned.has(selector?.type ?? '');
