import type { AppDefinition } from '../definition/app.ts';
import { type ObjectDefinition, objectTypes, type ScreenDefinition } from '../definition/screen.ts';
import { isBase64EncodedFile } from './files.ts';
import { allSettled } from './formInputs.ts';
import { targetOf } from './routes.ts';
import type { FormInputs, State } from './state.ts';

const found = new WeakMap<ScreenDefinition, ReadonlySet<string>>();

/** The ids of a screen's password inputs, also of those in the components that it shares with other screens. The rows around an input are not part of these ids. */
function passwordsOn(id: string, components: AppDefinition['components']): ReadonlySet<string> {
  const screen = Object.hasOwn(components, id) ? components[id] : undefined;
  const known = screen && found.get(screen);
  if (!screen || known) return known ?? new Set();
  const idsIn = ({ id, type, attributes, children = [] }: ObjectDefinition): string[] => [
    ...(attributes?.inputType === 'password' ? [id] : []),
    ...(type === objectTypes.FORM ? attributes!.fields.flatMap((field: any) => (field.type === 'password' ? `${id}-${field.fieldId}` : [])) : []),
    ...(type === objectTypes.COMPONENT_INSTANCE ? passwordsOn(attributes?.componentId, components) : []),
    ...children.flatMap(idsIn),
  ];
  const ids = new Set([...screen.layout.body, ...screen.layout.fixed].flatMap(idsIn));
  found.set(screen, ids);
  return ids;
}

/** What was typed and picked, without all that can't be kept in the clear: passwords, files, and uploads that end with the app. Defaults come from the records again. */
export function withoutSecrets({ formInputs }: State, { components }: AppDefinition): FormInputs {
  return Object.fromEntries(
    Object.entries(formInputs).map(([routeKey, { values }]) => {
      const passwords = passwordsOn(targetOf(routeKey), components);
      const isFit = ([id, value]: [string, unknown]): boolean =>
        !passwords.has(id.slice(id.lastIndexOf('.') + 1)) &&
        (value && typeof value === 'object' ? Object.entries(value).every(isFit) : !isBase64EncodedFile(value));
      return [routeKey, { values: Object.fromEntries(Object.entries(allSettled(values)).filter(isFit)), defaults: {} }];
    }),
  );
}
