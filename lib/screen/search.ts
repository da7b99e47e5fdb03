import { isPageable } from '../bindings/filters.ts';
import { getRouteParam, holdsSource, remembered, searchSources } from '../bindings/sources.ts';
import { dataTypes, sourceTypes } from '../definition/binding.ts';
import type { FormAttributes } from '../definition/form.ts';
import { type ObjectDefinition, objectTypes, type ScreenDefinition } from '../definition/screen.ts';

const withChildren = (object: ObjectDefinition): readonly ObjectDefinition[] => [object, ...(object.children ?? []).flatMap(withChildren)];
const getObjects = remembered(({ layout }: ScreenDefinition) => [...layout.body, ...layout.fixed].flatMap(withChildren));

/** The tables on a screen that turn their own pages, by id. */
export const findTables = remembered(
  (screen: ScreenDefinition): ReadonlySet<string> =>
    new Set(getObjects(screen).flatMap(object => (object.type === objectTypes.TABLE && isPageable(object) ? object.id : []))),
);

const asksForPlace = ({ type, attributes }: ObjectDefinition) =>
  type === objectTypes.LOCATION_INPUT ||
  (type === objectTypes.FORM && (attributes as FormAttributes | undefined)?.fields.some(field => field.type === dataTypes.LOCATION) === true);

/** Whether a screen needs to know where the device is. */
export const usesLocation = remembered(
  (screen: ScreenDefinition) => holdsSource(screen.dataBindings, sourceTypes.DEVICE_LOCATION) || getObjects(screen).some(asksForPlace),
);

/** The params that name the records a screen is about. */
export const findSubjects = remembered(({ dataBindings, actions }: ScreenDefinition) => [...new Set(searchSources([dataBindings, actions], getRouteParam))]);
