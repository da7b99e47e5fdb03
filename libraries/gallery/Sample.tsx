import { type ComponentType, useEffect, useReducer } from 'react';
import type { RuntimeProps } from '../../lib/definition/library.ts';
import { components } from '../components.ts';
import { redraw } from './sample.ts';
import { states } from './states.ts';

const all: { readonly [name: string]: ComponentType<any> } = Object.assign({}, ...Object.values(components));

/** A component in one of its states. */
export function Sample({ component, state, ...runtimeProps }: RuntimeProps & { readonly component: string; readonly state: string }) {
  const [, draw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    redraw.add(draw);
    return () => void redraw.delete(draw);
  }, []);
  const Component = all[component]!;
  return <Component {...runtimeProps} {...states[component]![state]} />;
}
