import { remembered } from '../bindings/sources.ts';
import { tableKeyOf } from '../data/records.ts';
import { type BindingSource, dataTypes, selectorTypes, sourceTypes } from '../definition/binding.ts';
import type { FormAttributes } from '../definition/form.ts';
import { type ObjectDefinition, objectTypes, type ScreenDefinition } from '../definition/screen.ts';

const withChildren = (object: ObjectDefinition): readonly ObjectDefinition[] => [object, ...(object.children ?? []).flatMap(withChildren)];
const getObjects = remembered(({ layout }: ScreenDefinition) => [...layout.body, ...layout.fixed].flatMap(withChildren));

/** The tables on a screen, by id. */
export const findTables = remembered(
  (screen: ScreenDefinition): ReadonlySet<string> => new Set(getObjects(screen).flatMap(({ id, type }) => (type === objectTypes.TABLE ? id : []))),
);

const readsPlace = (value: unknown): boolean =>
  typeof value === 'object' && value !== null && ((value as { type?: unknown }).type === sourceTypes.DEVICE_LOCATION || Object.values(value).some(readsPlace));
const asksForPlace = ({ type, attributes }: ObjectDefinition) =>
  type === objectTypes.LOCATION_INPUT ||
  (type === objectTypes.FORM && (attributes as FormAttributes | undefined)?.fields.some(field => field.type === dataTypes.LOCATION) === true);

/** Whether a screen needs to know where the device is. */
export const usesLocation = remembered((screen: ScreenDefinition) => readsPlace(screen.dataBindings) || getObjects(screen).some(asksForPlace));

const subjectsIn = (part: unknown): readonly string[] => {
  if (typeof part !== 'object' || part === null) return [];
  const source = part as BindingSource;
  return source.selector?.type === selectorTypes.ROUTE_PARAM ? [`${source.datasourceId}.${tableKeyOf(source)}`] : Object.values(part).flatMap(subjectsIn);
};
/** The params that name the records a screen is about. */
export const findSubjects = remembered(({ dataBindings, actions }: ScreenDefinition) => [...new Set(subjectsIn([dataBindings, actions]))]);
