import type vm from 'node:vm';
import { type Device, devices } from './native/device.ts';
import { Engine, missingOn } from './native/engine.ts';
import { installExpo } from './native/expo.ts';
import { textOf } from './native/layout.ts';
import { createModules } from './native/modules.ts';
import type { Parts } from './native/parts.ts';
import { type View, Views } from './native/views.ts';

interface PhoneOptions {
  readonly os: Device['os'];
  /** The app's own bundle. */
  readonly script: vm.Script;
  /** What app.json says. */
  readonly manifest: object;
  /** The link that opens the app. */
  readonly url?: string;
  /** What the phone keeps safe for the app. */
  readonly secrets?: { readonly [key: string]: string };
}

/** Longer than anything takes while other tests keep all processors busy. */
const PATIENCE = 30_000;
const wait = (ms: number) => new Promise(done => setTimeout(done, ms));
const isHidden = ({ props }: View) =>
  props.display === 'none' || props.accessibilityElementsHidden || props.importantForAccessibility === 'no-hide-descendants';

/**
 * Runs the app's own iOS or Android bundle, with React Native's own renderer. Only the native side is pretended.
 * It can't tell how anything looks, nor how a real camera, player, map or push behaves.
 */
export class Phone {
  readonly #parts: Parts;
  readonly #callable: { [module: string]: () => any } = {};

  constructor({ os, script, secrets = {}, ...options }: PhoneOptions) {
    const device = devices[os];
    const engine = new Engine(missingOn[os]);
    const views = new Views(device, engine);
    this.#parts = { ...options, device, engine, views, secrets: new Map(Object.entries(secrets)), calls: [], alerts: [], requests: new Set() };
    const getModule = createModules(this.#parts);
    Object.assign(engine.globals, {
      RN$registerCallableModule: (name: string, make: () => unknown) => (this.#callable[name] = make),
      __turboModuleProxy: getModule,
      nativeModuleProxy: new Proxy({}, { get: (_, name) => (typeof name === 'string' ? getModule(name) : undefined) }),
      nativeFabricUIManager: views.renderer,
    });
    installExpo(this.#parts);
    engine.run(script);
    if (engine.complaints.length) throw Error(`The app doesn't start.\n${engine.complaints.join('\n')}`);
    this.#callable.AppRegistry!().runApplication('main', { rootTag: 11, initialProps: {}, fabric: true });
  }

  #emit = (event: string, payload?: object) => this.#callable.RCTDeviceEventEmitter!().emit(event, payload);

  get calls() {
    return this.#parts.calls;
  }
  get alerts() {
    return this.#parts.alerts;
  }
  get isSignedIn() {
    return this.#parts.secrets.size > 0;
  }
  /** What the app has complained of since they were last taken. */
  takeComplaints = () => [...new Set(this.#parts.engine.complaints.splice(0))];

  /** What can be seen and reached: not the screens beneath. */
  views = (): readonly View[] =>
    this.#parts.views.roots.flatMap(function all(view): readonly View[] {
      return isHidden(view) ? [] : [view, ...view.inner.flatMap(all)];
    });
  texts = () =>
    this.views()
      .filter(({ name }) => name === 'RCTText')
      .map(textOf)
      .filter(text => text.trim());
  fields = () => this.views().filter(({ name }) => /TextInput/.test(name));
  /** The topmost view that says this, or is called so for who can't see it. */
  find = (words: RegExp) => this.views().findLast(view => words.test(view.name === 'RCTText' ? textOf(view) : (view.props.accessibilityLabel ?? '')));

  /**
   * Until nothing has happened for some turns of 25 ms. Where other phones keep the processor busy, they take longer.
   * An app that asks or draws without end never rests.
   */
  async rest(turns = 12) {
    const { requests, views, calls } = this.#parts;
    const begun = Date.now();
    let { drawings } = views;
    for (let quiet = 0; quiet < turns; quiet++) {
      await wait(25);
      if (requests.size || drawings !== views.drawings) quiet = 0;
      drawings = views.drawings;
      if (Date.now() - begun > PATIENCE) throw Error(`The app doesn't come to rest. Its last calls: ${JSON.stringify(calls.slice(-3))}`);
    }
  }

  /** Follows a link into the app, which runs. */
  follow = (url: string) => this.#emit('url', { url });

  async tap(target: View | RegExp) {
    const view = target instanceof RegExp ? this.find(target) : target;
    if (!view) throw Error(`There is no ${target} to tap, only: ${this.texts().join(' | ')}`);
    const { x, y } = view.at;
    const touch = { identifier: 0, pageX: x + 1, pageY: y + 1, locationX: 1, locationY: 1, target: view.tag, force: 0 };
    const event = { ...touch, timestamp: Date.now(), touches: [touch], changedTouches: [touch], targetTouches: [touch] };
    this.#parts.views.fire(view, 'topTouchStart', event);
    await wait(60);
    this.#parts.views.fire(view, 'topTouchEnd', { ...event, touches: [], targetTouches: [] });
    await this.rest();
  }
  async type(field: View, text: string) {
    this.#parts.views.fire(field, 'topFocus');
    this.#parts.views.fire(field, 'topChange', { text, eventCount: 1 });
    await this.rest();
  }
  /** Shows a keyboard of this height, or with 0 none. Returns where it begins. */
  async keyboard(height: number) {
    const { device } = this.#parts;
    const endCoordinates = { screenX: 0, screenY: device.height - height, width: device.width, height };
    const when = device.os === 'android' ? 'Did' : 'Will';
    this.#emit(`keyboard${when}${height ? 'Show' : 'Hide'}`, { duration: 250, easing: 'keyboard', endCoordinates, startCoordinates: endCoordinates });
    await this.rest();
    return device.height - height;
  }
  /** Android's back button. Says whether that left the app. */
  async back() {
    const before = this.calls.length;
    this.#emit('hardwareBackPress');
    await this.rest();
    return this.calls.slice(before).some(([name]) => name === 'DeviceEventManager.invokeDefaultBackPressHandler');
  }
  /** Chooses a day in the system's calendar, which has to be open. */
  async chooseDay(day: Date) {
    const answer = { timestamp: day.getTime(), utcOffset: 0 };
    if (this.#parts.device.os === 'android') {
      this.#parts.closeCalendar!({ action: 'dateSetAction', ...answer });
      return this.rest();
    }
    this.#parts.views.fire(this.views().find(({ name }) => /DateTimePicker/.test(name))!, 'topChange', answer);
    await this.tap(/^ok$/i);
  }

  /** The view that scrolls the most. */
  list = () =>
    this.views()
      .filter(({ name }) => /ScrollView$/.test(name))
      .sort((a, b) => this.hiddenHeight(b) - this.hiddenHeight(a))[0]!;
  hiddenHeight = (list: View) => this.#parts.views.hiddenHeight(list);
  scroll = (list: View, y: number) => this.#parts.views.scroll(list, this.#parts.views.onPixel(y));
  /** Flings a list from a place in it. The app stops it when it scrolls by itself meanwhile. */
  async fling(list: View, y: number) {
    const { views } = this.#parts;
    let isStopped = false;
    this.scroll(list, y);
    await wait(500);
    views.onScrollTo = () => (isStopped = true);
    // In points per millisecond; it falls as on a phone.
    for (let speed = 2.5; speed > 0.1 && !isStopped; speed *= 0.998 ** 16) {
      this.scroll(list, (y += speed * 16));
      await wait(16);
    }
    views.onScrollTo = undefined;
    return isStopped ? 'stopped by the app' : 'gone to its end';
  }

  stop() {
    this.#parts.engine.stop();
    for (const request of this.#parts.requests as Set<any>) request.cancel();
  }
}
