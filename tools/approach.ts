import { app } from '../app/registry/app.ts';
import { actionTypes } from '../lib/definition/action.ts';
import { sourceTypes } from '../lib/definition/binding.ts';
import type { ObjectDefinition } from '../lib/definition/screen.ts';
import { spoken } from '../libraries/kit/spoken.ts';
import { mapScreens } from './map.ts';

/** How one comes to a screen without a walk through the app. All screens go by their ids. */
interface Approach {
  /** What is see-through lies on the screen that opens it. */
  readonly from?: string;
  /** The words to press there. Where others say the same, also words that stand beside them. */
  readonly words?: string;
  readonly beside?: string;
  /** What records say, by field id, where that screen offers the way, and this one asks what it is there for. */
  readonly says: { readonly [fieldId: string]: unknown };
  /** The tables of which a link has to name a record. */
  readonly tables: readonly string[];
}

const { components } = app;
const { ways } = mapScreens(app);

export function approach(id: string): Approach {
  const isSeeThrough = / 0\)$/.test(components[id]!.backgroundColor ?? '');
  const from = isSeeThrough ? Object.keys(ways).find(from => ways[from]!.includes(id)) : undefined;
  const objects = from ? components[from]!.layout.body : [];
  const [control, ...around] = wayTo(id, objects);
  const words = control && (textIn(control) ?? spoken(control.attributes?.iconName));
  const isAlone = objects.flatMap(all).filter(({ attributes }) => attributes?.text === words).length < 2;
  const beside = isAlone ? undefined : around.map(textIn).find(text => text !== words);
  const says = Object.assign({}, ...[...(from ? questionIn(components[id]!.layout.body) : []), ...around].map(whileShown));
  return { from: words && from, words, beside, says, tables: [...new Set([id, from ?? id].flatMap(id => subjects(components[id])))] };
}

/** What opens a screen, and all that it lies in, from the inside out. */
function wayTo(target: string, objects: readonly ObjectDefinition[]): readonly ObjectDefinition[] {
  const leads = ({ actions = {} }: ObjectDefinition) =>
    Object.values(actions).some(({ actions }) => actions?.find(action => action.actionType === actionTypes.NAVIGATE)?.options?.target === target);
  for (const object of objects) {
    const inner = leads(object) ? [object] : wayTo(target, object.children ?? []);
    if (inner.length) return inner[0] === object ? inner : [...inner, object];
  }
  return [];
}

const all = (object: ObjectDefinition): readonly ObjectDefinition[] => [object, ...(object.children ?? []).flatMap(all)];
const textIn = ({ attributes = {}, children = [] }: ObjectDefinition): string | undefined =>
  [attributes.label, attributes.text].find(text => typeof text === 'string') ?? children.map(textIn).find(Boolean);

/** What a card is there for comes first: later objects stand in its place once that is done. */
function questionIn(objects: readonly ObjectDefinition[]): readonly ObjectDefinition[] {
  const first = objects.flatMap(all).find(object => Object.keys(whileShown(object)).length);
  return first ? [first, ...questionIn(first.children ?? [])] : [];
}

/** What a record says while an object shows. */
function whileShown({ attributes, dataBinding }: ObjectDefinition) {
  const { source, comparator, comparison } = attributes?.visibility ?? dataBinding ?? {};
  const numbers = typeof comparison === 'number' && { '>': comparison + 1, '<': comparison - 1, '==': comparison };
  const values: { readonly [comparator: string]: unknown } = { true: true, false: false, ...numbers };
  return source?.type === sourceTypes.FIELD && comparator in values ? { [source.fieldId]: values[comparator] } : {};
}

/** The tables of which a screen shows the one record that its route names. */
function subjects(part: any): readonly string[] {
  if (!part || typeof part !== 'object') return [];
  return part.selector?.type === 'ROUTE_PARAM_SELECTOR' ? [part.tableId] : Object.values(part).flatMap(subjects);
}
