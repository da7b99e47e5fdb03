import { dataTypes, sourceTypes } from '../definition/binding.ts';
import type { FormAttributes } from '../definition/form.ts';
import { type ObjectDefinition, objectTypes, type ScreenDefinition } from '../definition/screen.ts';

type Part = { readonly [member: string]: unknown };

/** Whether any part of a definition, however deep, passes the test. */
function holds(value: unknown, test: (part: Part) => boolean | undefined): boolean {
  if (!value || typeof value !== 'object') return false;
  return (!Array.isArray(value) && test(value as Part) === true) || Object.values(value).some(part => holds(part, test));
}

const asksForPlace = (part: Part) =>
  part.type === sourceTypes.DEVICE_LOCATION ||
  part.type === objectTypes.LOCATION_INPUT ||
  (part.type === objectTypes.FORM && (part.attributes as FormAttributes | undefined)?.fields.some(({ type }) => type === dataTypes.LOCATION));

/** Whether a screen needs to know where the device is. */
export const usesLocation = ({ dataBindings, layout }: ScreenDefinition) => holds([dataBindings, layout], asksForPlace);

/** The ids of the tables on a screen. */
export function findTables({ layout }: ScreenDefinition): ReadonlySet<string> {
  const found = new Set<string>();
  const visit = ({ id, type, children = [] }: ObjectDefinition) => {
    if (type === objectTypes.TABLE) found.add(id);
    children.forEach(visit);
  };
  [...layout.body, ...layout.fixed].forEach(visit);
  return found;
}
