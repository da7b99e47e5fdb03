import type { ComponentProps, ComponentType } from 'react';
import type { Action, AutosaveInput, Picture } from '../../lib/definition/library.ts';

/** What a component is shown with, by the words that say what is to be seen. */
export type States<C extends ComponentType<any>> = { readonly [state: string]: ComponentProps<C> };

/** Done at once, as a change of screens is. */
export const quick: Action = async () => 'done';
/** As long as a slow server. */
export const slow: Action = () => new Promise(resolve => setTimeout(resolve, 2000, 'done'));
export const failing: Action = () => new Promise(resolve => setTimeout(resolve, 1000, 'failed'));

export const redraw = new Set<() => void>();
/** A value that is kept, as a record keeps it. */
export function kept<T>(value: T): AutosaveInput<T> {
  const input = {
    value,
    onChange: async (next: T) => {
      await slow();
      input.value = next;
      for (const draw of redraw) draw();
      return 'done' as const;
    },
  };
  return input;
}

export const pictures = {
  velvet: require('./art/velvet.jpg'),
  satin: require('./art/satin.jpg'),
  tulle: require('./art/tulle.jpg'),
  chiffon: require('./art/chiffon.jpg'),
  gold: require('./art/gold.jpg'),
  black: require('./art/black.jpg'),
  sun: require('./art/sun.jpg'),
  event: require('./art/event.jpg'),
} satisfies { [name: string]: Picture };
export const fabrics = Object.values(pictures).slice(0, 7);

const first = ['Amara', 'Illiana', 'Noa', 'Theodora', 'Yusuf', 'Kit', 'Marguerite', 'Jonah'];
const last = ['Bell', 'O’Rourke', 'Castellanos-Whitfield', 'Ng', 'Adeyemi', 'Hart', 'Lindqvist'];
/** A thousand people and more, each with a name of their own. */
export const person = (i: number) => `${first[i % first.length]} ${last[i % last.length]}${i < 56 ? '' : ` ${Math.floor(i / 56) + 1}`}`;
