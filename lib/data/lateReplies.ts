import { getPayload, unsafeGetToken } from './authSlice.ts';
import type { FetchRequest } from './dataSlice.ts';
import type { PlainEvent } from './events.ts';
import { hashObject } from './hash.ts';
import type { Id } from './state.ts';

/**
 * Replies come in any order. This lets through what still counts: nothing that was asked for in another user's session,
 * and of a list only what no newer request for the same page, or for all of them, has answered.
 */
export function createLateReplyFilter(): (event: PlainEvent) => PlainEvent | undefined {
  const asked = new WeakMap<object, { readonly turn: number; readonly user?: Id }>();
  const answered = new Map<string, number>();
  let turns = 0;
  return event => {
    const { type, meta } = event;
    if (!meta?.datasourceId) return event;
    const token = unsafeGetToken(meta.datasourceId);
    // Not every token tells whose it is.
    const user = getPayload(token)?.userId ?? token;
    if (type.endsWith('_PENDING')) asked.set(meta, { turn: ++turns, user });
    const question = asked.get(meta);
    if (!question) return event;
    if (question.user !== user) return undefined;
    if (!type.startsWith('FETCH_COLLECTION_') || type.endsWith('_PENDING')) return event;
    const { bindingId = [], routeParams = {}, offset = 0 } = meta as FetchRequest;
    const all = [bindingId].flat();
    const current = all.filter(id => {
      const nameOf = (start: number) => `${id} ${start} ${hashObject(routeParams)}`;
      if ([0, offset].some(start => answered.get(nameOf(start))! > question.turn)) return false;
      // A newer request that nobody answered knows nothing better.
      if (type.endsWith('_FULFILLED')) answered.set(nameOf(offset), question.turn);
      return true;
    });
    return current.length || !all.length ? { ...event, meta: { ...meta, bindingId: current } } : undefined;
  };
}
