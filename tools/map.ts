import { type ActionItem, actionTypes, BACK } from '../lib/definition/action.ts';
import type { AppDefinition } from '../lib/definition/app.ts';

/** How one gets from screen to screen. All screens go by their ids. */
interface ScreenMap {
  /** Where each screen leads. */
  readonly ways: { readonly [id: string]: readonly string[] };
  /** Those that nobody comes to from the first screens. */
  readonly unreached: readonly string[];
  /** Those that nobody gets out of. */
  readonly deadEnds: readonly string[];
  readonly customActions: readonly string[];
}

export function mapScreens({ components, launchComponentId, authComponentId = launchComponentId }: AppDefinition): ScreenMap {
  const actions = (id: string) =>
    Object.values(components[id]!.actions ?? {}).flatMap(triggers => Object.values(triggers).flatMap(({ actions = [] }) => actions));
  const of = (type: string, option: string) => (id: string) => [
    ...new Set(actions(id).flatMap(({ actionType, options }: ActionItem) => (actionType === type ? [options![option] as string] : []))),
  ];
  const ids = Object.keys(components);
  const ways = Object.fromEntries(ids.map(id => [id, of(actionTypes.NAVIGATE, 'target')(id)]));

  const reached = new Set([launchComponentId, authComponentId]);
  for (const id of reached) for (const target of ways[id] ?? []) if (target !== BACK) reached.add(target);
  return {
    ways,
    unreached: ids.filter(id => !reached.has(id)),
    deadEnds: ids.filter(id => !ways[id]!.length),
    customActions: [...new Set(ids.flatMap(of(actionTypes.CUSTOM, 'customActionId')))],
  };
}
