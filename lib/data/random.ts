import type { PlainEvent } from './events.ts';
import type { RouteStack } from './routes.ts';
import type { State } from './state.ts';

type Random = State['random'];

/** One number for each place in a formula on an object. */
export const createRandomHash = (formulaId: string | null | undefined, objectId: string, index: string | number) =>
  JSON.stringify([formulaId, objectId, index]);

/** Draws a whole number between `offset` and `offset` + `multiple`, and keeps it. */
export const evaluateRandomNumber = ({ id, componentId, multiple, offset }: Draw) => ({
  type: 'DRAW_RANDOM_NUMBER' as const,
  id,
  componentId,
  value: Math.round(Math.random() * multiple + offset),
});
interface Draw {
  readonly id: string;
  readonly componentId?: string;
  readonly multiple: number;
  readonly offset: number;
}

export const getRandomNumber = (random: Random, id: string): number | undefined => random[id]?.value;

/** A number stays for as long as its screen is open. */
export function random(state: Random = {}, event: PlainEvent, before: RouteStack, routes: RouteStack): Random {
  if (event.type === 'DRAW_RANDOM_NUMBER') return { ...state, [event.id]: { value: event.value, componentId: event.componentId } };
  const opened = routes.filter(({ key }) => !before.some(route => route.key === key)).map(({ target }) => target);
  if (!opened.length) return state;
  const others = Object.entries(state).filter(([, { componentId }]) => componentId && !opened.includes(componentId));
  return others.length < Object.keys(state).length ? Object.fromEntries(others) : state;
}
