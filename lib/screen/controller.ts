import type { ActionContext } from '../actions/context.ts';
import { executeAction } from '../actions/executeAction.ts';
import type { Paging } from '../components/contexts.ts';
import { isScreenAnswered, screenAnswered } from '../data/answered.ts';
import { countWrites } from '../data/apiRequest.ts';
import type { AppStore } from '../data/events.ts';
import { setCurrentLocation } from '../data/location.ts';
import { type Route, standing } from '../data/routes.ts';
import type { Services } from '../data/services.ts';
import { FIRST_PAUSE, isLongSilence } from '../data/silence.ts';
import { SCREEN_UNAVAILABLE, triggerToast } from '../data/toasts.ts';
import type { ScreenDefinition } from '../definition/screen.ts';
import { startTransaction } from '../platform/tracing.ts';
import { hasDataAction } from './dataActions.ts';
import { complete, type Refusal, Requests, waiting } from './requests.ts';
import { usesLocation } from './search.ts';

const POLL = 10_000;
/** Between two polls this passes only while the device sleeps. */
const SLEEP = 3 * POLL;

/** The screen that was last on top, of each store. */
const latest = new WeakMap<AppStore, ScreenController>();

/**
 * The life of one screen. The controller follows the store, so it knows by itself when its screen comes to the top. Then it sets the screen
 * up: all records are asked for again, until they are there or it is known why there is nothing to show. After that the screen's on-visit
 * action runs. Which records those are, and how they are asked for: `requests.ts`.
 */
export class ScreenController {
  /** The screen has been set up once. From then on this stays true: a playing video, or an input with the focus, relies on it. */
  loaded = false;
  refreshing = false;
  /** Why there is nothing to show: of the record with which the screen was opened. */
  refusal?: Refusal;
  /** What had been written when everything was last asked for, and when that was. */
  private written = 0;
  private asked = 0;
  /** Why everything is being asked for, until all of it could be had. */
  private renewal?: 'set-up' | 'refresh';
  /** How many times everything has been had anew. */
  private round = 0;
  /** Ends the measurement of the set-up or refresh under way. */
  private measured?: ReturnType<typeof startTransaction>;
  /** "awaited" until the user first sees the screen, "arrived" until its on-visit action has run, "here" until they leave it. */
  private user: 'awaited' | 'arrived' | 'here' | 'away' = 'awaited';
  /** How many notifications had called for the screen when it was last on top. */
  private calls?: number;
  private poll?: ReturnType<typeof setInterval>;
  private polled = 0;
  private activation?: ReturnType<typeof setTimeout>;
  /** What has failed is asked for again after this pause. */
  private again?: ReturnType<typeof setTimeout>;
  private pause = FIRST_PAUSE;
  private ends: readonly (() => void)[] = [];
  /** Whoever waits for all records to be answered, and is told whether all could be had. */
  private readonly curious: ((complete: boolean) => void)[] = [];
  private readonly listeners = new Set<() => void>();
  private readonly component: ScreenDefinition;
  private readonly route: Route;
  private readonly services: Services;
  private readonly requests: Requests;

  constructor(component: ScreenDefinition, route: Route, services: Services) {
    this.component = component;
    this.route = route;
    this.calls = route.calls;
    this.services = services;
    this.requests = new Requests(component, route, services, { changed: () => this.tell(), answered: () => this.complete() });
  }

  open() {
    const { getStore, device } = this.services;
    this.ends = [getStore().subscribe(this.follow), device.onConnected(this.paging.retry)];
    this.user = this.getTop()?.key === this.route.key ? 'arrived' : 'awaited';
    this.setUp();
  }

  close() {
    for (const end of this.ends) end();
    clearInterval(this.poll);
    clearTimeout(this.activation);
    clearTimeout(this.again);
    this.user = 'away';
    this.requests.drop();
    this.satisfy(true);
  }

  private satisfy(complete: boolean) {
    for (const tell of this.curious.splice(0)) tell(complete);
  }

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };

  /** Asks for all records again, for some may have changed, and tells then whether all could be had. A covered screen does so when it is seen again. */
  readonly setDirty = async (): Promise<boolean> => {
    if (!this.onTop) {
      // The user has gone on to another screen before the tap was answered: that screen may have asked for its records too early to show the result.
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
    this.renewal = 'set-up';
    this.polled = Date.now();
    if (this.onTop) this.poll ??= setInterval(() => this.keepUp(), POLL);
    this.askAgain('Screen::setup');
  }

  /**
   * Asks for the lists that listen for changes, and for everything after a sleep: what shows is as old as that. So it is after a write of which
   * no tap told, such as a change that had waited on the device.
   */
  private keepUp() {
    const isOld = Date.now() - this.polled > SLEEP || this.written !== countWrites();
    this.polled = Date.now();
    if (isOld) this.askAgain('Screen::handleRefresh');
    else this.requests.poll();
  }

  readonly refresh = () => {
    this.refreshing = true;
    this.askAgain('Screen::handleRefresh');
  };

  readonly paging: Paging = {
    // What comes along with other records is there when they are, also while those are asked for again.
    get: bindingId => this.requests.getState(bindingId) ?? (this.renewal === 'set-up' && this.requests.isWaiting() ? waiting : complete),
    subscribe: this.subscribe,
    loadMore: bindingId => this.requests.loadMore(bindingId),
    retry: () => this.requests.retry(),
    getRound: () => this.round,
  };

  private readonly follow = () => {
    const top = this.getTop();
    const onTop = top?.key === this.route.key;
    // A tap on a notification that leads to where the user is.
    const isCalled = onTop && top.calls !== this.calls;
    if (onTop) this.calls = top.calls;
    if (onTop && (!this.onTop || isCalled)) {
      this.user = 'arrived';
      if (this.loaded && this.requests.hasLostSubject()) this.refusal ??= 'gone';
      this.setUp();
    } else if (!onTop && this.onTop) {
      this.user = 'away';
      clearInterval(this.poll);
      this.poll = undefined;
    } else if (onTop || this.renewal === 'set-up') this.requests.follow();
  };

  private get onTop() {
    return this.user === 'arrived' || this.user === 'here';
  }

  private getTop() {
    return standing(this.services.getStore().getState().routes)[0];
  }

  private askAgain(name: string) {
    const { getApp, device } = this.services;
    const { id, Organization } = getApp();
    this.measured ??= startTransaction(name, { appId: id, componentId: this.component.id, organizationId: Organization?.id, platform: device.platform });
    this.written = countWrites();
    this.asked = Date.now();
    this.renewal ??= 'refresh';
    this.requests.askAgain();
    if (usesLocation(this.component)) void this.findPlace();
  }

  private async findPlace() {
    const { getStore, getBaseURL, getApp } = this.services;
    try {
      await getStore().dispatch(setCurrentLocation(getBaseURL(), getApp().id, true));
    } catch {} // The store holds why there is none.
  }

  /** The user may wait to see what they have just written. So a lost reply is asked for again soon, but a silent server less and less often. */
  private askFailedSoon() {
    this.again ??= setTimeout(() => {
      this.again = undefined;
      this.pause = Math.min(2 * this.pause, POLL);
      if (this.onTop) this.requests.retryQuietly();
    }, this.pause);
  }

  /** Everything has been answered. With a failure among that, the set-up waits for a better answer. */
  private complete() {
    const failed = this.requests.hasFailed();
    this.refreshing = false;
    if (failed) this.askFailedSoon();
    else this.pause = FIRST_PAUSE;
    this.satisfy(!failed);
    this.measured?.(failed ? 'unknown_error' : 'ok');
    this.measured = undefined;
    const { dispatch, getState } = this.services.getStore();
    const { renewal } = this;
    // A poll finds out, too, that somebody else has deleted the record. After a write of this user it may be they who did, and are leaving.
    if (renewal ? renewal === 'set-up' : this.written === countWrites()) this.findRefusal(failed);
    if (!isScreenAnswered(getState(), this.route.key)) dispatch(screenAnswered(this.route.key));
    if (failed) return this.sayMissing();
    if (renewal) this.round++;
    this.renewal = undefined;
    if (renewal !== 'set-up') return;
    this.activation ??= setTimeout(() => {
      this.loaded = true;
      this.tell();
    }, 10);
    // Whoever has signed out goes on by the tap that did it.
    if (this.user === 'arrived' && !this.getTop()!.ended) void this.visit();
  }

  /** Not of a screen that is just being covered: an action that deletes the record and then opens another screen has told its user enough. */
  private findRefusal(failed: boolean) {
    if (this.getTop()?.ended || this.user === 'away') return;
    const refusal = this.requests.getRefusal();
    if (refusal || !failed) this.refusal = refusal;
  }

  /**
   * A screen that waits for a single record would only look stuck, so that is told for as long as it lasts. Any other looks as it always
   * does, and may be old: that is told once in a silence.
   */
  private sayMissing() {
    const isStuck = !this.loaded && this.requests.lacksRecord();
    const isDue = isStuck ? isLongSilence(this.pause, this.asked) : this.pause === 2 * FIRST_PAUSE;
    if (this.onTop && isDue) this.services.getStore().dispatch(triggerToast(SCREEN_UNAVAILABLE));
  }

  private async visit() {
    this.user = 'here';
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
