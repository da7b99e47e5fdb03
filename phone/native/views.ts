import type { Device } from './device.ts';
import type { Engine } from './engine.ts';
import { createLayout } from './layout.ts';

/** As the app's renderer made it. It makes another one with each change, so only the tag says which is which. */
export interface View {
  readonly tag: number;
  readonly name: string;
  readonly props: { readonly [name: string]: any };
  /** Under which the renderer knows it. */
  readonly handle: unknown;
  readonly children: View[];
  /** Those that have a place of their own. What lies in a text has none. */
  inner: readonly View[];
  parent?: View;
  /** Its place in its parent and on the screen. */
  box: { readonly x: number; readonly y: number; readonly width: number; readonly height: number };
  at: { readonly x: number; readonly y: number };
}
type Children = View['children'];
type Props = View['props'];

const nowhere = { x: 0, y: 0, width: 0, height: 0 };
const create = (tag: number, name: string, props: Props, handle: unknown, children: Children): View => {
  return { tag, name, props, handle, children, inner: [], box: nowhere, at: nowhere };
};
const merge = (old: Props, props: Props) => Object.fromEntries(Object.entries({ ...old, ...props }).filter(([, value]) => value !== null));
const copy = ({ tag, name, props, handle, children }: View, others: Children = children, changed?: Props | null) =>
  create(tag, name, changed ? merge(props, changed) : props, handle, others);

// How important React takes what a user does to be.
const AT_ONCE = 2;
const ON_THE_WAY = 8;
const LATER = 32;

/** The views on the screen: what the app's renderer tells them, and what they tell the app. */
export class Views {
  /** By tag, as last drawn. */
  readonly #shown = new Map<number, View>();
  readonly #roots = new Map<number, readonly View[]>();
  readonly #scrolled = new Map<number, number>();
  /** The layouts that the app knows of. */
  readonly #told = new Map<number, string>();
  #tell: (handle: unknown, type: string, payload: object) => void = () => {};
  #importance = LATER;
  #isTelling = false;
  /** How often something was drawn. */
  drawings = 0;
  /** Hears whenever the app scrolls a view by itself, which ends a fling on a phone. */
  onScrollTo?: () => void;
  readonly #device: Device;
  readonly #engine: Engine;
  readonly #layOut: ReturnType<typeof createLayout>;

  constructor(device: Device, engine: Engine) {
    this.#device = device;
    this.#engine = engine;
    this.#layOut = createLayout(device);
  }

  get roots() {
    return [...this.#roots.values()].flat();
  }
  current = (view?: View) => view && this.#shown.get(view.tag);

  /** What the renderer calls. */
  readonly renderer = {
    createNode: (tag: number, name: string, _root: number, props: Props | null, handle: unknown) => create(tag, name, props ?? {}, handle, []),
    cloneNode: (view: View) => copy(view),
    cloneNodeWithNewChildren: (view: View, children: Children = []) => copy(view, children),
    cloneNodeWithNewProps: (view: View, props: Props) => copy(view, view.children, props),
    cloneNodeWithNewChildrenAndProps: (view: View, ...given: readonly unknown[]) =>
      copy(view, (given.find(Array.isArray) ?? []) as Children, given.find(part => !Array.isArray(part)) as Props),
    createChildSet: () => [],
    appendChild(parent: View, child: View) {
      parent.children.push(child);
      return parent;
    },
    appendChildToSet: (set: View[], child: View) => void set.push(child),
    completeRoot: (root: number, views: readonly View[]) => {
      this.#roots.set(root, views);
      this.drawings++;
      this.#layOut(views);
      this.#settle();
      if (!this.#isTelling) this.#engine.after(1, () => this.#tellLayouts());
      this.#isTelling = true;
    },
    registerEventHandler: (tell: any) => (this.#tell = tell),
    setNativeProps: (view: View, props: Props) => Object.assign(this.current(view)?.props ?? {}, props),
    dispatchCommand: (view: View, command: string, [, y]: readonly number[]) => {
      if (command === 'focus') this.fire(view, 'topFocus');
      if (command === 'scrollToEnd') this.scroll(view, Number.POSITIVE_INFINITY);
      if (command !== 'scrollTo') return;
      this.#engine.after(2, () => {
        this.onScrollTo?.();
        if ((this.#scrolled.get(view.tag) ?? 0) !== this.onPixel(y!)) this.scroll(view, this.onPixel(y!));
      });
    },
    measure: (view: View, done: (...place: number[]) => void) => done(0, 0, ...this.place(view).slice(2), ...this.place(view).slice(0, 2)),
    measureInWindow: (view: View, done: (...place: number[]) => void) => done(...this.place(view)),
    measureLayout: (view: View, other: View, _fail: unknown, done: (...place: number[]) => void) => {
      const [[x, y, width, height], [fromX, fromY]] = [this.place(view), this.place(other)];
      done(x - fromX, y - fromY, width, height);
    },
    getBoundingClientRect: (view: View) => this.place(view),
    findShadowNodeByTag_DEPRECATED: (tag: number) => this.#shown.get(tag),
    findNodeAtPoint: (_view: View, _x: number, _y: number, done: (found: null) => void) => done(null),
    ...Object.fromEntries(['sendAccessibilityEvent', 'setIsJSResponder', 'configureNextLayoutAnimation'].map(name => [name, () => {}])),
    compareDocumentPosition: () => 0,
    unstable_DiscreteEventPriority: AT_ONCE,
    unstable_ContinuousEventPriority: ON_THE_WAY,
    unstable_DefaultEventPriority: LATER,
    unstable_IdleEventPriority: 2 ** 28,
    unstable_getCurrentEventPriority: () => this.#importance,
  };

  /** Tells the app of an event on a view. */
  fire(view: View, type: string, payload: object = {}, importance = AT_ONCE) {
    const { handle, tag } = this.current(view) ?? view;
    const before = this.#importance;
    this.#importance = importance;
    this.#engine.guard(type, () => this.#tell(handle, type, { target: tag, ...payload }));
    this.#importance = before;
  }

  /** Notes what is there, and where. */
  #settle() {
    const gone = new Set(this.#shown.keys());
    const settle = (view: View, parent: View | undefined, x: number, y: number) => {
      Object.assign(view, { parent, at: { x: x + view.box.x, y: y + view.box.y } });
      this.#shown.set(view.tag, view);
      gone.delete(view.tag);
      for (const child of view.inner) settle(child, view, view.at.x, view.at.y - (this.#scrolled.get(view.tag) ?? 0));
    };
    for (const view of this.roots) settle(view, undefined, 0, 0);
    for (const tag of gone) this.#shown.delete(tag);
  }
  #tellLayouts() {
    this.#isTelling = false;
    const { width, height, top, bottom } = this.#device;
    for (const view of [...this.#shown.values()]) {
      const known = JSON.stringify(view.box);
      if (this.#told.get(view.tag) === known) continue;
      this.#told.set(view.tag, known);
      if (view.props.onLayout) this.fire(view, 'topLayout', { layout: view.box }, LATER);
      if (view.name === 'RNCSafeAreaProvider')
        this.fire(view, 'topInsetsChange', { insets: { top, bottom, left: 0, right: 0 }, frame: { x: 0, y: 0, width, height } }, LATER);
    }
  }

  /** Where a view is on the screen: x, y, width, height. */
  place(view: View): [x: number, y: number, width: number, height: number] {
    const now = this.current(view);
    return now ? [now.at.x, this.#exactTop(now), now.box.width, now.box.height] : [0, 0, 0, 0];
  }
  /** Added up as phones do it, with their errors of rounding: Android counts in numbers of half the length. */
  #exactTop(view: View) {
    const round = this.#device.os === 'android' ? Math.fround : Number;
    let y = 0;
    let height = round(view.box.height);
    for (let each: View | undefined = view; each; each = each.parent) {
      const offset = each.parent ? round(each.box.y) : 0;
      y = round(y + offset);
      const middle = round(offset + round(round(each.box.height) / 2));
      const ends = [y, round(y + height)].map(end => round(round(end - middle) + middle));
      y = Math.min(...ends);
      height = round(Math.max(...ends) - y);
      const scrolled = this.#scrolled.get(each.tag);
      if (each !== view && scrolled) y = round(y - round(scrolled));
    }
    return y;
  }
  /** A place that the screen can show. */
  onPixel(y: number) {
    const { scale, os } = this.#device;
    const near = Math.round(y * scale) / scale;
    return os === 'android' ? Math.fround(near) : near;
  }

  /** How much of what a view holds only shows by scrolling. */
  hiddenHeight(view: View) {
    const content = view.children.find(({ name }) => /Content/.test(name)) ?? view.children[0];
    return Math.max(0, (content?.box.height ?? 0) - view.box.height);
  }
  /** Moves what a view holds up to y, as far as it goes. */
  scroll(moved: View, to: number) {
    const view = this.current(moved);
    if (!view) return;
    const { width, height } = view.box;
    const hidden = this.hiddenHeight(view);
    const y = Math.max(0, Math.min(hidden, to));
    this.#scrolled.set(view.tag, y);
    this.#settle();
    const payload = { contentOffset: { x: 0, y }, contentSize: { width, height: height + hidden }, layoutMeasurement: { width, height } };
    this.fire(view, 'topScroll', { ...payload, contentInset: { top: 0, left: 0, bottom: 0, right: 0 }, zoomScale: 1 }, ON_THE_WAY);
  }
}
