import type { AppDefinition } from '../definition/app.ts';
import { type ObjectDefinition, objectTypes, type ScreenDefinition } from '../definition/screen.ts';
import { isBase64EncodedFile } from './files.ts';
import { settled } from './formInputs.ts';
import type { FormInputs, State } from './state.ts';

const found = new WeakMap<ScreenDefinition, ReadonlySet<string>>();

/** The inputs of a screen that take a password, without the rows around them. */
function passwordsOf(screen: ScreenDefinition): ReadonlySet<string> {
  const known = found.get(screen);
  if (known) return known;
  const idsIn = ({ id, type, attributes, children = [] }: ObjectDefinition): string[] => [
    ...(attributes?.inputType === 'password' ? [id] : []),
    ...(type === objectTypes.FORM ? attributes!.fields.flatMap((field: any) => (field.type === 'password' ? `${id}-${field.fieldId}` : [])) : []),
    ...children.flatMap(idsIn),
  ];
  const ids = new Set([...screen.layout.body, ...screen.layout.fixed].flatMap(idsIn));
  found.set(screen, ids);
  return ids;
}

/** What was typed, fit to be kept in the clear: no passwords, no files, and no uploads that end with the app. */
export function withoutSecrets({ formInputs, routes }: State, { components }: AppDefinition): FormInputs {
  return Object.fromEntries(
    Object.entries(formInputs).map(([routeKey, { values, defaults }]) => {
      const target = routes.find(({ key }) => key === routeKey)?.target ?? '';
      const passwords = Object.hasOwn(components, target) ? passwordsOf(components[target]!) : new Set<string>();
      const isFit = ([id, value]: [string, unknown]) => !passwords.has(id.slice(id.lastIndexOf('.') + 1)) && !holdsFile(value);
      const lasting = Object.entries(values).map(([id, value]): [string, unknown] => [id, settled(value)]);
      return [routeKey, { values: Object.fromEntries(lasting.filter(isFit)), defaults }];
    }),
  );
}

const holdsFile = (value: unknown): boolean => (value && typeof value === 'object' ? Object.values(value).some(holdsFile) : isBase64EncodedFile(value));
