import type { Route } from '../data/routes.ts';
import type { Params } from '../data/state.ts';
import { type BindingSource, sourceTypes } from '../definition/binding.ts';
import type { ScreenDefinition } from '../definition/screen.ts';
import type { Context } from './context.ts';
import { getRouteParam, remembered, searchSources } from './sources.ts';

const paramOf = (source: BindingSource) => (source.type === sourceTypes.PARAM ? source.paramId! : getRouteParam(source));
const findParams = remembered(
  ({ dataBindings, actions, componentActions }: ScreenDefinition) => new Set(searchSources([dataBindings, actions, componentActions], paramOf)),
);

const known = new WeakMap<Route, Params>();

/** The params that the screen itself reads. Its lists are kept by them: other params, which each way to the screen hands on, make no difference. */
export function getOwnParams({ route, services }: Pick<Context, 'route' | 'services'>): Params {
  const { components } = services.getApp();
  const screen = Object.hasOwn(components, route.target) && components[route.target];
  if (!screen) return route.params;
  const own = known.get(route) ?? Object.fromEntries(Object.entries(route.params).filter(([name]) => findParams(screen).has(name)));
  known.set(route, own);
  return own;
}
