import type { ObjectDefinition } from '../lib/definition/screen.ts';
import { shade } from '../libraries/tokens.ts';

/** What stands on a page, by the words that say what is to be seen. */
export type States = { readonly [state: string]: ObjectDefinition };
export type Components = { readonly [component: string]: States };

let count = 0;
export const object = (type: string, attributes: object = {}, more: Partial<ObjectDefinition> = {}): ObjectDefinition => ({
  id: `${type} ${++count}`,
  type,
  attributes,
  ...more,
});

export const words = (text: unknown, look: object = {}, more?: Partial<ObjectDefinition>) =>
  object('label', { text, fontFamily: '@body', fontSize: 16, color: '@text', ...look }, more);

/** Whatever can be filled in. */
export const fillable = {
  fontFamily: '@body',
  fontSize: 16,
  color: '@text',
  placeholderColor: shade.quiet,
  borderColor: shade.edge,
  borderWidth: 1,
  borderRadius: 4,
  padding: 12,
  height: 48,
};
