import { tableKeyOf } from '../data/records.ts';
import type { Route } from '../data/routes.ts';
import type { Params } from '../data/state.ts';
import { type BindingSource, selectorTypes, sourceTypes } from '../definition/binding.ts';
import type { ScreenDefinition } from '../definition/screen.ts';
import type { Context } from './context.ts';
import { remembered } from './sources.ts';

const paramsIn = (part: unknown): readonly string[] => {
  if (typeof part !== 'object' || part === null) return [];
  const source = part as BindingSource;
  if (source.type === sourceTypes.PARAM) return [source.paramId!];
  return source.selector?.type === selectorTypes.ROUTE_PARAM ? [`${source.datasourceId}.${tableKeyOf(source)}`] : Object.values(part).flatMap(paramsIn);
};
const findParams = remembered((screen: ScreenDefinition) => new Set(paramsIn([screen.dataBindings, screen.actions, screen.componentActions])));

const known = new WeakMap<Route, Params>();

/** The params that a screen reads. Each way there hands on others besides, which make none of its lists another one. */
export function getOwnParams({ route, services }: Pick<Context, 'route' | 'services'>): Params {
  const { components } = services.getApp();
  const screen = Object.hasOwn(components, route.target) && components[route.target];
  if (!screen) return route.params;
  const own = known.get(route) ?? Object.fromEntries(Object.entries(route.params).filter(([name]) => findParams(screen).has(name)));
  known.set(route, own);
  return own;
}
