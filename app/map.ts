import { type ActionItem, actionTypes, BACK } from '../lib/definition/action.ts';
import type { AppDefinition } from '../lib/definition/app.ts';

/** How one gets from screen to screen. All screens go by their ids. */
interface ScreenMap {
  /** Each screen that is there, and where it leads. */
  readonly ways: { readonly [id: string]: readonly string[] };
  /** Those that nobody comes to from the first screens. */
  readonly unreached: readonly string[];
  /** Those that nobody gets out of. */
  readonly deadEnds: readonly string[];
  /** Where some lead although there is nothing yet. */
  readonly missing: readonly string[];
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
  const targets = new Set(Object.values(ways).flat());

  const reached = new Set([launchComponentId, authComponentId]);
  for (const id of reached) for (const target of ways[id] ?? []) if (target !== BACK) reached.add(target);
  return {
    ways,
    unreached: ids.filter(id => !reached.has(id)),
    deadEnds: ids.filter(id => !ways[id]!.length),
    missing: [...targets].filter(id => id !== BACK && !components[id]),
    customActions: [...new Set(ids.flatMap(of(actionTypes.CUSTOM, 'customActionId')))],
  };
}
