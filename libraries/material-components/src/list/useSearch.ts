import { useMemo, useState } from 'react';
import { fold } from '../../../../lib/definition/texts.ts';

/** The items of which one of the texts holds what was typed, in capitals or not. New items leave the search as it is. */
export function useSearch<T>(items: readonly T[] | undefined, texts: (item: T) => readonly (string | undefined)[]) {
  const [typed, filter] = useState('');
  const found = useMemo(() => items?.filter(item => texts(item).some(text => fold(text ?? '').includes(fold(typed.trim())))), [items, typed]);
  return { typed, filter, found };
}
