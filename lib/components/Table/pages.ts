import { use, useCallback, useEffect, useEffectEvent, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import { getDependencies } from '../../bindings/dependencies.ts';
import { getServerTime } from '../../data/clock.ts';
import { fetch } from '../../data/dataSlice.ts';
import type { Read } from '../../data/remember.ts';
import type { DataRecord, Id } from '../../data/state.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';
import { ActiveContext, ScreenContext, StandpointContext } from '../contexts.ts';
import { linesOf } from '../List/layout.ts';
import { usePaging } from '../List/paging.ts';
import { useServices, useValue } from '../useStore.ts';

export interface Pages {
  /** The rows of the page that is shown, once they are there. */
  readonly ids?: readonly Id[];
  readonly failed: boolean;
  readonly retry: () => void;
  readonly previous?: () => void;
  readonly next?: () => void;
}

/** Fetches a table page by page, and the one after what is shown as well: so it is known whether there is one. */
export function usePages(object: ObjectDefinition): Pages {
  const { getStore, getBaseURL } = useServices();
  const size: number = object.attributes?.pageSize ?? 10;
  const question = useQuestion(object);
  const active = use(ActiveContext);
  const { paging } = use(ScreenContext);
  const round = useSyncExternalStore(paging.subscribe, paging.getRound);
  const [page, show] = useState(0);
  const [held, hold] = useState<readonly (readonly Id[])[]>([]);
  const [failed, setFailed] = useState(false);
  const newest = useRef(0);

  const ask = useEffectEvent(async (first: number, last: number) => {
    if (!question) return;
    const own = ++newest.current;
    setFailed(false);
    for (let asked = first; asked <= last; asked++) {
      const request = fetch(getBaseURL(), { ...question, bindingId: [], offset: asked * size, limit: size });
      const reply = await getStore()
        .dispatch(request)
        .catch(() => undefined);
      if (own !== newest.current) return;
      if (!reply) return setFailed(true);
      const ids = reply.value.data.map(({ id }: DataRecord) => id);
      hold(before => Object.assign(before.slice(0, last + 1), { [asked]: ids }));
    }
  });
  useEffect(() => {
    show(0);
    ask(0, 1);
  }, [question]);
  useEffect(() => {
    if (active) ask(page, page + 1);
  }, [active, round]);

  const turn = (to: number, first: number, last: number) => () => {
    show(to);
    ask(first, last);
  };
  const previous = page > 0 ? turn(page - 1, page - 1, page) : undefined;
  const isOver = page > 0 && held[page]?.length === 0;
  const leave = useEffectEvent(() => previous?.());
  // Its last row has gone. An empty page would say that the whole table is empty.
  useLayoutEffect(() => {
    if (isOver) leave();
  }, [isOver, page]);
  return {
    // A list that can't hold any record isn't asked for.
    ids: question || !active ? held[page] : [],
    failed,
    retry: () => ask(page, page + 1),
    previous,
    next: held[page + 1]?.length ? turn(page + 1, page + 2, page + 2) : undefined,
  };
}

/** Turns the pages of a table whose rows all come with the screen, or with the record of a row around it. */
export function useHeldPages(object: ObjectDefinition, all?: readonly Id[]): Pages {
  const question = useQuestion(object);
  const { paging } = use(ScreenContext);
  const { failed } = usePaging(object.id);
  const [turned, turn] = useState(0);
  useEffect(() => turn(0), [question]);
  const pages = linesOf(all ?? [], object.attributes?.pageSize ?? 10);
  // The last ones may have gone meanwhile.
  const page = Math.max(0, Math.min(turned, pages.length - 1));
  const next = pages[page + 1];
  // A list gets more rows when somebody scrolls to its end, a table when somebody comes to its last page.
  useEffect(() => {
    if (!next) paging.loadMore(object.id);
  });
  return {
    ids: all && (pages[page] ?? []),
    failed: failed && !all,
    retry: paging.retry,
    previous: page > 0 ? () => turn(page - 1) : undefined,
    next: next && (() => turn(page + 1)),
  };
}

/** What the table asks for. Another one when a filter or an order that it depends on has changed. */
function useQuestion({ id }: ObjectDefinition) {
  const standpoint = use(StandpointContext);
  const { component } = use(ScreenContext);
  const services = useServices();
  const [now] = useState(getServerTime);
  const find = (read: Read) => getDependencies(component, { ...standpoint, services, read, now }).find(({ bindingId }) => bindingId.includes(id));
  return useValue(useCallback(find, [standpoint, component, services, now, id]));
}
