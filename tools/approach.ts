import { app } from '../app/registry/app.ts';
import { actionTypes } from '../lib/definition/action.ts';
import type { ObjectDefinition } from '../lib/definition/screen.ts';
import { spoken } from '../libraries/kit/spoken.ts';
import { mapScreens } from './map.ts';

/** How one comes to a screen without a walk through the app. All screens go by their ids. */
interface Approach {
  /** What is see-through lies on the screen that opens it. */
  readonly from?: string;
  /** The words to press there. */
  readonly words?: string;
  /** The tables of which a link has to name a record. */
  readonly tables: readonly string[];
}

const { components } = app;
const { ways } = mapScreens(app);

export function approach(id: string): Approach {
  const isSeeThrough = / 0\)$/.test(components[id]!.backgroundColor ?? '');
  const from = isSeeThrough ? Object.keys(ways).find(from => ways[from]!.includes(id)) : undefined;
  const words = from && wordsTo(id, components[from]!.layout.body);
  return { from: words && from, words, tables: [...new Set([id, from ?? id].flatMap(id => subjects(components[id])))] };
}

function wordsTo(target: string, objects: readonly ObjectDefinition[]): string | undefined {
  const wordsOn = ({ attributes = {}, children = [] }: ObjectDefinition): string | undefined =>
    typeof attributes.text === 'string' ? attributes.text : (spoken(attributes.iconName) ?? children.map(wordsOn).find(Boolean));
  const leads = ({ actions = {} }: ObjectDefinition) =>
    Object.values(actions).some(({ actions }) => actions?.some(({ actionType, options }) => actionType === actionTypes.NAVIGATE && options?.target === target));
  return objects.map(object => (leads(object) ? wordsOn(object) : wordsTo(target, object.children ?? []))).find(Boolean);
}

/** The tables of which a screen shows the one record that its route names. */
function subjects(part: any): readonly string[] {
  if (!part || typeof part !== 'object') return [];
  return part.selector?.type === 'ROUTE_PARAM_SELECTOR' ? [part.tableId] : Object.values(part).flatMap(subjects);
}
