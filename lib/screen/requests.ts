import { startOfDay } from '../bindings/dates.ts';
import { type DataDependency, getDependencies } from '../bindings/dependencies.ts';
import type { PagingState } from '../components/contexts.ts';
import { countWrites } from '../data/apiRequest.ts';
import { getServerTime } from '../data/clock.ts';
import { fetch, getCollection, getItemById } from '../data/dataSlice.ts';
import { equal } from '../data/equal.ts';
import type { AppStore } from '../data/events.ts';
import { hashObject } from '../data/hash.ts';
import { tableKeyOf } from '../data/heldRecords.ts';
import { statusOf } from '../data/http.ts';
import { type Read, remember } from '../data/remember.ts';
import type { Route } from '../data/routes.ts';
import type { Services } from '../data/services.ts';
import type { ScreenDefinition } from '../definition/screen.ts';
import { findTables } from './search.ts';

const PAGE = 20;
const LONGEST_WAIT = 3000;

/** The server's answers for a record that it doesn't show. */
const refusals = { 403: 'barred', 404: 'gone' } as const;
export type Refusal = (typeof refusals)[keyof typeof refusals];

/** What the server was asked for, and how far that has come. */
interface Request {
  readonly dependency: DataDependency;
  /** What "now" in its filter meant. */
  readonly now: Date;
  /** How many records of a paged list have been asked for. */
  reach: number;
  /** How many writes there had been by then. */
  written?: number;
  answered: boolean;
  /** Questions that nobody has answered yet. */
  open: number;
  /** The server has said that the record or the list is gone, or isn't for this user. */
  refusal?: Refusal;
  state: PagingState;
  /** Questions about one list wait for each other: an answer in between would cut its pages off. */
  last: Promise<void>;
}
export const waiting: PagingState = { loading: true, failed: false, ended: false };
export const complete: PagingState = { loading: false, failed: false, ended: true };

/** The requests by which the lists of each store last came, if all of them came. A screen that opens again without a connection still has it. */
const whole = new WeakMap<AppStore, Map<string, Request | undefined>>();
/** What each visit of a screen had asked for when the screen was last drawn. Whoever comes back finds as much of each list. */
const left = new WeakMap<Route['params'], readonly Request[]>();
const nameOf = ({ bindingId, routeParams }: DataDependency) => `${bindingId} ${hashObject(routeParams)}`;

/**
 * Whoever ticks one child after the other asks for the whole list each time. On a slow line these replies would keep the ticks themselves from the
 * server. So a question waits for the reply to the one before, and isn't asked when a newer one comes meanwhile. But that reply may never come.
 */
const soonAfter = (before?: Request) =>
  before?.open ? Promise.race([before.last, new Promise<void>(resolve => setTimeout(resolve, LONGEST_WAIT))]) : Promise.resolve();

interface Listener {
  /** A request stands otherwise than before. */
  readonly changed: () => void;
  /** All requests have been answered, if only by failures. */
  readonly answered: () => void;
}

/**
 * Keeps the records of one screen at hand: asks the server for what the screen's bindings need, page after page, and for more when they
 * need more. When to ask again, and what a failure means for the screen, is told from outside: `controller.ts`.
 */
export class Requests {
  private all: readonly Request[];
  /** What the bindings need: another list only when that has changed. */
  private plan: () => readonly DataDependency[] = () => [];
  private planned?: readonly DataDependency[];
  private now = getServerTime();
  private readonly component: ScreenDefinition;
  private readonly route: Route;
  private readonly services: Services;
  private readonly listener: Listener;

  constructor(component: ScreenDefinition, route: Route, services: Services, listener: Listener) {
    this.component = component;
    this.route = route;
    this.services = services;
    this.listener = listener;
    this.all = left.get(route.params) ?? [];
  }

  /** Asks for everything, and for as much of each list as has been shown. */
  askAgain() {
    this.now = getServerTime();
    this.plan = remember(this.services.getStore().getState, read => this.getDependencies(read, this.now));
    this.planned = undefined;
    this.follow(this.all);
  }

  /** Asks for what the bindings need and didn't when they were last looked at. Of `former` requests only the reach and the state still count. */
  follow(former: readonly Request[] = []) {
    const planned = this.plan();
    if (planned === this.planned) return;
    this.planned = planned;
    this.all = planned.map(dependency => {
      const held = this.all.find(request => !former.includes(request) && equal(request.dependency, dependency));
      if (held) return held;
      const before = former.find(request => equal(request.dependency.bindingId, dependency.bindingId));
      const { reach = 0, state = this.isWhole(dependency) ? complete : waiting } = before ?? {};
      return { dependency, now: this.now, reach, state, answered: false, open: 0, last: soonAfter(before) };
    });
    this.settle();
  }

  /** What is still answered changes nothing any more. */
  drop() {
    left.set(this.route.params, this.all);
    this.all = [];
  }

  /** Asks for the next page of one list, or of all. */
  loadMore(bindingId?: string) {
    for (const request of this.all) {
      if (bindingId && !request.dependency.bindingId.includes(bindingId)) continue;
      const { loading, failed, ended } = request.state;
      if (!loading && !failed && !ended && request.answered) this.askWaiting(request, request.reach);
    }
  }

  /** Asks for what has failed, and shows that it does. */
  retry() {
    for (const request of this.all) if (request.state.failed) this.askWaiting(request);
  }

  /** Asks for what has failed while its failure still shows. */
  retryQuietly() {
    for (const request of this.all) if (request.answered && !request.open && request.state.failed) void this.ask(request);
  }

  /** Asks for the lists whose bindings want to hear of changes. */
  poll() {
    for (const request of this.all) {
      const { dependency, answered, state } = request;
      if (answered && !state.loading && !state.failed && dependency.listenForChanges) void this.ask(request);
    }
  }

  getState(bindingId: string): PagingState | undefined {
    return this.all.find(({ dependency }) => dependency.bindingId.includes(bindingId))?.state;
  }

  /** Whether something is on its way that has never been there, or couldn't be had. */
  isWaiting() {
    return this.all.some(({ state }) => state.loading || state.failed);
  }

  /** Whether something couldn't be had because the server didn't answer, or couldn't. */
  hasFailed() {
    return this.all.some(({ state, refusal }) => state.failed && !refusal);
  }

  /** Whether a single record couldn't be had. A list says so in its place. */
  lacksRecord() {
    return this.all.some(({ dependency, state }) => state.failed && dependency.id !== null);
  }

  /** Why the server doesn't show the record with which the screen was opened. */
  getRefusal(): Refusal | undefined {
    return this.all.find(request => request.refusal && this.isSubject(request))?.refusal;
  }

  /** Whether the store has lost the record with which the screen was opened. */
  hasLostSubject() {
    const state = this.services.getStore().getState();
    return this.all.some(request => this.isSubject(request) && !getItemById(state, tableKeyOf(request.dependency), request.dependency.id!));
  }

  /** Whether the screen was opened with this record and shows something of it. What only its actions write to doesn't count. */
  private isSubject({ dependency: { id, isCurrentUser, bindingId } }: Request) {
    return id !== null && !isCurrentUser && bindingId.some(name => name in (this.component.dataBindings ?? {}));
  }

  /** With one time for all of them, so that "now" in a filter doesn't make another list at every look. */
  private getDependencies(read: Read, now: Date): readonly DataDependency[] {
    try {
      const { component, route, services } = this;
      const tables = findTables(component);
      const all = getDependencies(component, { route, services, read, now });
      return all.filter(({ bindingId, isExternalCollection }) => isExternalCollection || !bindingId.every(id => tables.has(id)));
    } catch (error) {
      console.error('ERROR FETCHING DEPENDENCIES:', error);
      this.services.device.alert(
        'Failed to load dependencies',
        'Try checking your authentication configuration and make sure your user is properly authenticated before reaching this page.',
        [{ text: 'OK' }],
      );
      return [];
    }
  }

  private isWhole(dependency: DataDependency) {
    const store = this.services.getStore();
    const { bindingId, routeParams, answers } = dependency;
    const last = whole.get(store)?.get(nameOf(dependency));
    if (!last || getCollection(store.getState(), bindingId[0]!, routeParams) === undefined) return false;
    if (equal(last.dependency, dependency)) return true;
    // Only the time in its filter may have passed since. On another day, what was there says nothing.
    if (last.dependency.answers !== answers || startOfDay(last.now).getTime() !== startOfDay(this.now).getTime()) return false;
    return this.getDependencies(select => select(store.getState()), last.now).some(then => equal(then, last.dependency));
  }

  /** Asks for what can be asked for by now. The settings of an outside service come before all that needs them. */
  private settle() {
    const first = this.all.filter(({ dependency, answered }) => dependency.fetchFirst && !answered);
    for (const request of first.length ? first : this.all) if (!request.answered && !request.open) void this.ask(request);
    if (this.all.every(({ answered }) => answered)) this.listener.answered();
    this.listener.changed();
  }

  private askWaiting(request: Request, offset?: number) {
    request.answered = false;
    request.state = { ...request.state, loading: true, failed: false };
    void this.ask(request, offset);
    this.listener.changed();
  }

  private ask(request: Request, offset = 0) {
    request.open++;
    request.last = request.last.then(async () => {
      if (this.all.includes(request)) request.state = await this.answer(request, offset);
      request.answered = true;
      request.open--;
      if (this.all.includes(request)) return this.settle();
      // A newer request for the same list has taken its place. Until that is answered, the rows that came show all the same.
      const heir = this.all.find(({ dependency, written }) => written === undefined && equal(dependency, request.dependency));
      if (!heir || !request.state.ended) return;
      heir.state = { ...heir.state, ended: true };
      this.listener.changed();
    });
    return request.last;
  }

  private async answer(request: Request, offset: number): Promise<PagingState> {
    const { dependency } = request;
    const { getStore, getBaseURL, getDatasources, appVersion } = this.services;
    const datasource = getDatasources()[dependency.datasourceId];
    // Outside services know no pages: each would be the whole list again.
    const paged = dependency.paginate && !dependency.isExternalCollection && datasource?.type !== 'api';
    const written = countWrites();
    const reach = offset ? offset + PAGE : Math.max(PAGE, request.reach);
    // A deletion moves the rows behind it up, and the next page would leave some out. So after a write all pages come again.
    const from = written === request.written ? offset : 0;
    const limit = reach - from;
    // Before the answer: a newer request for the same list would cut this page off again.
    request.reach = reach;
    const question = {
      ...dependency,
      ...(paged && { offset: from, limit }),
      datasource,
      componentId: this.component.id,
      bindingIds: dependency.bindingId,
      appVersion,
    };
    try {
      const reply = await getStore().dispatch(fetch(getBaseURL(), question));
      // That may have happened while the page was on its way. Where a newer request has taken over, this page says nothing of the end any more.
      if (from && written !== countWrites()) return this.all.includes(request) ? this.answer(request, offset) : request.state;
      request.written = written;
      request.refusal = undefined;
      const ended = !paged || reply.value.data.length < limit || reach >= (dependency.limit ?? Number.POSITIVE_INFINITY) + PAGE;
      whole.set(getStore(), (whole.get(getStore()) ?? new Map()).set(nameOf(dependency), ended ? request : undefined));
      return ended ? complete : { loading: false, failed: false, ended };
    } catch (error) {
      request.refusal = refusals[statusOf(error) as keyof typeof refusals];
      // There is nothing more to ask for. A list says in its place that it couldn't be had.
      return request.refusal && dependency.id ? complete : { ...request.state, loading: false, failed: true };
    }
  }
}
