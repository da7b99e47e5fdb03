import type { ActionContext } from '../actions/context.ts';
import { executeAction } from '../actions/executeAction.ts';
import { type DataDependency, getDependencies } from '../bindings/dependencies.ts';
import type { Paging, PagingState } from '../components/contexts.ts';
import { isScreenAnswered, screenAnswered } from '../data/answered.ts';
import { countWrites } from '../data/apiRequest.ts';
import { fetch, getCollection, getItemById } from '../data/dataSlice.ts';
import { equal } from '../data/equal.ts';
import { hashObject } from '../data/hash.ts';
import type { RequestError } from '../data/http.ts';
import { setCurrentLocation } from '../data/location.ts';
import { tableKeyOf } from '../data/records.ts';
import { type Read, remember } from '../data/remember.ts';
import { type Route, standing } from '../data/routes.ts';
import type { Services } from '../data/services.ts';
import type { AppStore } from '../data/store.ts';
import { SCREEN_UNAVAILABLE, triggerToast } from '../data/toasts.ts';
import type { ScreenDefinition } from '../definition/screen.ts';
import { startTransaction } from '../platform/tracing.ts';
import { hasDataAction } from './dataActions.ts';
import { findTables, usesLocation } from './search.ts';

const PAGE = 20;
const POLL = 10_000;
const FIRST_PAUSE = 1000;
/** Whoever has waited this long for nothing is told why. */
const LONG = 5000;

/** The server's answers for a record that it doesn't show. */
const refusals = { 403: 'barred', 404: 'gone' } as const;
export type Refusal = (typeof refusals)[keyof typeof refusals];

/** What the server was asked for, and how far that has come. */
interface Request {
  readonly dependency: DataDependency;
  /** How many records of a paged list have been asked for. */
  reach: number;
  asked: boolean;
  answered: boolean;
  /** Questions that nobody has answered yet. */
  open: number;
  /** The server has said that the record is gone, or isn't for this user. */
  refusal?: Refusal;
  state: PagingState;
  /** Questions about one list wait for each other: an answer in between would cut its pages off. */
  last: Promise<void>;
}
const waiting: PagingState = { loading: true, failed: false, ended: false };
const complete: PagingState = { loading: false, failed: false, ended: true };

/** What the lists of each store were last asked for, if all of it came. A screen that opens again without a connection still has it. */
const whole = new WeakMap<AppStore, Map<string, DataDependency | undefined>>();
const nameOf = ({ bindingId, routeParams }: DataDependency) => `${bindingId} ${hashObject(routeParams)}`;

/** The screen that was last on top, of each store. */
const latest = new WeakMap<AppStore, ScreenController>();

/**
 * Keeps the records of one screen at hand: asks for what its bindings need and again when that has changed, page after page,
 * and by polling. It follows the store, so it knows by itself whether its screen is on top.
 */
export class ScreenController {
  /** The screen has been set up once. What plays or holds the focus relies on that it stays so. */
  loaded = false;
  refreshing = false;
  /** Why there is nothing to show: of the record with which the screen was opened. */
  refusal?: Refusal;
  private requests: readonly Request[] = [];
  private plan: () => readonly DataDependency[] = () => [];
  private planned?: readonly DataDependency[];
  /** What had been written when it asked for everything, and when that was. */
  private written = 0;
  private asked = 0;
  private settingUp = false;
  private round = 0;
  /** Ends the measurement of the set-up or refresh under way. */
  private measured?: ReturnType<typeof startTransaction>;
  private onTop = false;
  private wasOnTop = false;
  /** The user has come to the screen, and its on-visit action hasn't run since. */
  private arrived = false;
  private calls?: number;
  private poll?: ReturnType<typeof setInterval>;
  private activation?: ReturnType<typeof setTimeout>;
  private again?: ReturnType<typeof setTimeout>;
  private pause = FIRST_PAUSE;
  private ends: readonly (() => void)[] = [];
  /** Told when everything that was asked for has been answered. */
  private readonly curious: ((complete: boolean) => void)[] = [];
  private readonly listeners = new Set<() => void>();
  private readonly component: ScreenDefinition;
  private readonly route: Route;
  private readonly services: Services;

  constructor(component: ScreenDefinition, route: Route, services: Services) {
    this.component = component;
    this.route = route;
    this.calls = route.calls;
    this.services = services;
  }

  open() {
    const { getStore, device } = this.services;
    this.ends = [getStore().subscribe(this.follow), device.onConnected(this.paging.retry)];
    this.onTop = this.wasOnTop = this.arrived = this.isOnTop();
    this.setUp();
  }

  close() {
    for (const end of this.ends) end();
    clearInterval(this.poll);
    clearTimeout(this.activation);
    clearTimeout(this.again);
    this.onTop = false;
    this.requests = [];
    this.satisfy(true);
  }

  private satisfy(complete: boolean) {
    for (const tell of this.curious.splice(0)) tell(complete);
  }

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  /** Something may have changed. A covered screen is set up when it is seen again. Tells, once it has been asked for, whether everything could be had. */
  readonly setDirty = async (): Promise<boolean> => {
    if (!this.onTop) {
      // Whoever goes on before a tap is answered comes to a screen that may have asked too early to see what came of it.
      const top = latest.get(this.services.getStore());
      if (top?.onTop && top.written !== countWrites()) top.setUp();
      return true;
    }
    const answered = new Promise<boolean>(resolve => this.curious.push(resolve));
    this.setUp();
    return answered;
  };

  private setUp() {
    // The screen beneath is set up too, when the one above it leaves.
    if (this.onTop) latest.set(this.services.getStore(), this);
    this.settingUp = true;
    this.poll ??= setInterval(this.askListening, POLL);
    this.askAgain('Screen::setup');
  }

  readonly refresh = () => {
    this.refreshing = true;
    this.askAgain('Screen::handleRefresh');
  };

  readonly paging: Paging = {
    get: bindingId => {
      const request = this.requests.find(({ dependency }) => dependency.bindingId.includes(bindingId));
      return request?.state ?? (this.settingUp ? waiting : complete);
    },
    subscribe: this.subscribe,
    loadMore: bindingId => {
      for (const request of this.requests) {
        if (bindingId && !request.dependency.bindingId.includes(bindingId)) continue;
        const { loading, failed, ended } = request.state;
        if (!loading && !failed && !ended && request.answered) this.askWaiting(request, request.reach);
      }
    },
    retry: () => {
      for (const request of this.requests) if (request.state.failed) this.askWaiting(request);
    },
    getRound: () => this.round,
  };

  private readonly follow = () => {
    const top = this.getTop();
    const onTop = top?.key === this.route.key;
    // A tap on a notification that leads to where the user is.
    const isCalled = onTop && top.calls !== this.calls;
    if (onTop) this.calls = top.calls;
    if (onTop && (!this.onTop || isCalled)) {
      this.onTop = this.wasOnTop = this.arrived = true;
      if (this.loaded && this.requests.some(request => this.isSubject(request) && !this.isHeld(request))) this.refusal ??= 'gone';
      this.setUp();
    } else if (!onTop && this.onTop) {
      this.onTop = false;
      clearInterval(this.poll);
      this.poll = undefined;
    } else if (onTop || this.settingUp) this.askMissing();
  };

  private isOnTop() {
    return this.getTop()?.key === this.route.key;
  }

  private getTop() {
    return standing(this.services.getStore().getState().routes)[0];
  }

  private askAgain(name: string) {
    const { getStore, getApp, device } = this.services;
    const { id, Organization } = getApp();
    this.measured ??= startTransaction(name, { appId: id, componentId: this.component.id, organizationId: Organization?.id, platform: device.platform });
    const now = new Date();
    this.plan = remember(getStore().getState, read => this.getDependencies(read, now));
    this.planned = undefined;
    this.written = countWrites();
    this.asked = Date.now();
    this.askMissing(this.requests);
    if (usesLocation(this.component)) void this.findPlace();
  }

  private async findPlace() {
    const { getStore, getBaseURL, getApp } = this.services;
    try {
      await getStore().dispatch(setCurrentLocation(getBaseURL(), getApp().id, true));
    } catch {} // The store holds why there is none.
  }

  /** With one time for all of them, so that "now" in a filter doesn't make another list at every look. */
  private getDependencies(read: Read, now: Date): readonly DataDependency[] {
    try {
      const { component, route, services } = this;
      // Tables turn their own pages.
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

  /** Asks for what the bindings need now and didn't before. What `former` requests have shown is asked for as far as they got. */
  private askMissing(former: readonly Request[] = []) {
    const planned = this.plan();
    if (planned === this.planned) return;
    this.planned = planned;
    this.requests = planned.map(dependency => {
      const held = this.requests.find(request => !former.includes(request) && equal(request.dependency, dependency));
      if (held) return held;
      const { reach = 0, state = this.isWhole(dependency) ? complete : waiting } =
        former.find(request => equal(request.dependency.bindingId, dependency.bindingId)) ?? {};
      return { dependency, reach, state, asked: false, answered: false, open: 0, last: Promise.resolve() };
    });
    this.settle();
  }

  private isWhole(dependency: DataDependency) {
    const store = this.services.getStore();
    const { bindingId, routeParams } = dependency;
    return equal(whole.get(store)?.get(nameOf(dependency)), dependency) && getCollection(store.getState(), bindingId[0]!, routeParams) !== undefined;
  }

  private readonly askListening = () => {
    for (const request of this.requests) {
      const { dependency, answered, state } = request;
      if (answered && !state.loading && !state.failed && dependency.listenForChanges) void this.ask(request);
    }
  };

  /** Somebody may wait for what they have just written. A reply that got lost is there soon, and a server that stays silent is asked less and less often. */
  private askFailedSoon() {
    this.again ??= setTimeout(() => {
      this.again = undefined;
      this.pause = Math.min(2 * this.pause, POLL);
      if (this.onTop) for (const request of this.requests) if (request.answered && !request.open && request.state.failed) void this.ask(request);
    }, this.pause);
  }

  private askWaiting(request: Request, offset?: number) {
    request.answered = false;
    request.state = { ...request.state, loading: true, failed: false };
    this.tell();
    void this.ask(request, offset);
  }

  private ask(request: Request, offset = 0) {
    request.asked = true;
    request.open++;
    request.last = request.last.then(async () => {
      if (this.requests.includes(request)) request.state = await this.answer(request, offset);
      request.answered = true;
      request.open--;
      if (this.requests.includes(request)) return this.settle();
      // Its rows show, whatever becomes of the request that has taken its place.
      const heir = this.requests.find(({ dependency }) => equal(dependency, request.dependency));
      if (!heir || !request.state.ended) return;
      heir.state = { ...heir.state, ended: true };
      this.tell();
    });
    return request.last;
  }

  private async answer(request: Request, offset: number): Promise<PagingState> {
    const { dependency } = request;
    const { getStore, getBaseURL, getDatasources, appVersion } = this.services;
    const datasource = getDatasources()[dependency.datasourceId];
    // Outside services know no pages: each would be the whole list again.
    const paged = dependency.paginate && !dependency.isExternalCollection && datasource?.type !== 'api';
    const limit = offset ? PAGE : Math.max(PAGE, request.reach);
    const question = {
      ...dependency,
      ...(paged && { offset, limit }),
      datasource,
      componentId: this.component.id,
      bindingIds: dependency.bindingId,
      appVersion,
    };
    try {
      const reply = await getStore().dispatch(fetch(getBaseURL(), question));
      request.reach = offset + limit;
      request.refusal = undefined;
      const ended = !paged || reply!.value.data.length < limit || request.reach >= (dependency.limit ?? Number.POSITIVE_INFINITY) + PAGE;
      whole.set(getStore(), (whole.get(getStore()) ?? new Map()).set(nameOf(dependency), ended ? dependency : undefined));
      return ended ? complete : { loading: false, failed: false, ended };
    } catch (error) {
      const { response } = error as RequestError;
      request.refusal = dependency.id ? refusals[response?.status as keyof typeof refusals] : undefined;
      // There is nothing more to ask for.
      return request.refusal ? complete : { ...request.state, loading: false, failed: true };
    }
  }

  private settle() {
    const first = this.requests.filter(({ dependency, answered }) => dependency.fetchFirst && !answered);
    for (const request of first.length ? first : this.requests) if (!request.asked) void this.ask(request);
    if (this.requests.every(({ answered }) => answered)) this.complete();
    this.tell();
  }

  /** Everything has been answered. With a failure among that, the set-up waits for a better answer. */
  private complete() {
    const failed = this.requests.some(({ state }) => state.failed);
    this.refreshing = false;
    if (failed) this.askFailedSoon();
    else this.pause = FIRST_PAUSE;
    this.satisfy(!failed);
    this.measured?.(failed ? 'unknown_error' : 'ok');
    this.measured = undefined;
    const { dispatch, getState } = this.services.getStore();
    if (this.settingUp) this.findRefusal(failed);
    if (!isScreenAnswered(getState(), this.route.key)) dispatch(screenAnswered(this.route.key));
    if (!this.settingUp) return;
    if (failed) return this.sayMissing();
    this.settingUp = false;
    this.round++;
    this.activation ??= setTimeout(() => {
      this.loaded = true;
      this.tell();
    }, 10);
    if (this.arrived && this.onTop) void this.visit();
  }

  /**
   * Only a set-up finds out, and only of a screen that isn't just being covered: an action that deletes the record and then opens
   * another screen has told its user enough.
   */
  private findRefusal(failed: boolean) {
    if (this.getTop()?.ended || (this.wasOnTop && !this.onTop)) return;
    const refusal = this.requests.find(request => request.refusal && this.isSubject(request))?.refusal;
    if (refusal || !failed) this.refusal = refusal;
  }

  /** Whether the screen was opened with this record and shows something of it. What only its actions write to doesn't count. */
  private isSubject({ dependency: { id, isCurrentUser, bindingId } }: Request) {
    return id !== null && !isCurrentUser && bindingId.some(name => name in (this.component.dataBindings ?? {}));
  }

  private isHeld({ dependency }: Request) {
    return getItemById(this.services.getStore().getState(), tableKeyOf(dependency), dependency.id!) !== undefined;
  }

  /** Lists say in their place that they could not be loaded. A screen that waits for a single record would only look stuck. That one reply got lost is nothing to say. */
  private sayMissing() {
    const isStuck = !this.loaded && this.onTop && this.requests.some(({ dependency, state }) => state.failed && dependency.id !== null);
    if (isStuck && (this.pause > FIRST_PAUSE || Date.now() - this.asked > LONG)) this.services.getStore().dispatch(triggerToast(SCREEN_UNAVAILABLE));
  }

  private async visit() {
    this.arrived = false;
    const { onVisit, componentActions } = this.component;
    const trigger = componentActions?.[onVisit?.actionId ?? ''];
    if (!trigger) return;
    const { component, route, services, setDirty } = this;
    const context: ActionContext = { component, route, services, setDirty, screen: true };
    await executeAction(trigger, context);
    if (hasDataAction(trigger) && this.onTop) this.askAgain('Screen::handleRefresh');
  }

  private tell() {
    for (const listener of this.listeners) listener();
  }
}
