import { createContext, createRef } from 'react';
import { type HostInstance, type NativeScrollEvent, Platform, type ScrollViewInstance } from 'react-native';
import type { OnScreen, Scroll } from '../definition/library.ts';
import { noteMove, scrollPress } from '../platform/view/doubleTap.ts';

/** To the end of what has been loaded. */
const CLOSE = 20;
/** Room for the bar that lies over the top of a screen. */
const ABOVE = 150;
/** In milliseconds. After this long, whoever aims at something has seen that it has moved. */
const SEEN = 400;
/** A busy browser that slides to one end after another stops on the way, as if its reader had scrolled up. */
const CAN_SLIDE = Platform.OS !== 'web';

/** The view in which the body of a screen scrolls. */
export class Scroller implements Scroll {
  readonly view = createRef<ScrollViewInstance>();
  readonly content = createRef<HostInstance>();
  readonly at = { top: 0, height: 0, end: 0 };
  private readonly watchers = new Set<() => void>();
  /** How far lists have moved the view to hold their rows in place. All places count from there: so of two lists, one inside the other, only one moves the view. */
  private held = 0;
  private readonly isConversation: boolean;
  /** A conversation stays at its end while it grows, also on the way there. A reader who scrolls up has left it. */
  private staysAtEnd: boolean;
  private isResized = false;
  /** Where its reader left the view that was there before, until this one gets there, or they scroll up. */
  private goal: number;
  readonly heights: Scroll['heights'];
  /** Everything further down in the content has just moved. */
  covered?: number;
  private lastMove?: number;

  constructor(isConversation = false, former?: Scroller) {
    this.isConversation = this.staysAtEnd = isConversation;
    this.goal = isConversation ? 0 : ((former?.goal || former?.at.top) ?? 0);
    this.heights = former?.heights ?? new Map();
  }

  isAtEnd() {
    const { top, height, end } = this.at;
    return top + height >= end - CLOSE;
  }
  scrolled({ contentOffset, layoutMeasurement, contentSize }: NativeScrollEvent) {
    // The browser may tell once more of the last scroll when the view has gone.
    if (!layoutMeasurement.height) return;
    const way = contentOffset.y - this.at.top;
    // Content that has become shorter takes the view up too.
    const isUp = way < 0 && !this.isResized;
    const isTaken = this.at.top > contentSize.height - layoutMeasurement.height + 1;
    this.isResized = false;
    Object.assign(this.at, { top: contentOffset.y, height: layoutMeasurement.height, end: contentSize.height });
    this.staysAtEnd = this.isConversation && (this.isAtEnd() || (this.staysAtEnd && !isUp));
    if (isUp && !this.isAtEnd()) this.goal = 0;
    // A conversation slides to its end by itself.
    if (!isTaken && !this.staysAtEnd) scrollPress(way);
    this.tell();
  }
  /** Once the screen is set up, what has just been said slides in. A whole conversation would take long to pass by. */
  resized(to: { readonly height: number } | { readonly end: number }, isSetUp: boolean) {
    this.isResized = true;
    Object.assign(this.at, to);
    this.tell();
    const { top, height, end } = this.at;
    // What has become shorter meanwhile shows its end.
    const nearest = Math.min(this.goal, end - height);
    if (this.goal && height && (nearest === this.goal || !isSetUp)) {
      this.view.current?.scrollTo({ y: nearest, animated: false });
      if (nearest === this.goal) this.goal = 0;
    }
    if (!this.staysAtEnd) return;
    setTimeout(() => this.view.current?.scrollToEnd({ animated: CAN_SLIDE && isSetUp && end - top < 2 * height }), 10);
  }

  readonly subscribe = (watch: () => void) => {
    this.watchers.add(watch);
    return () => void this.watchers.delete(watch);
  };
  private tell() {
    for (const watch of this.watchers) watch();
  }
  get() {
    return { top: this.at.top - this.held, height: this.at.height };
  }
  /** Where a view stands in the content, however far that is scrolled. */
  y(view: OnScreen) {
    return view.getBoundingClientRect().top - this.content.current!.getBoundingClientRect().top - this.held;
  }
  /** Slides to a view, once a keyboard that comes up has taken its room. */
  show(view: OnScreen) {
    const y = Math.max(0, this.y(view) + this.held - ABOVE);
    setTimeout(() => this.view.current?.scrollTo({ y, animated: true }), 200);
  }
  cover(from: number) {
    const top = from - this.content.current!.getBoundingClientRect().top;
    const show = (covered?: number) => {
      this.covered = covered;
      this.tell();
    };
    show(Math.min(top, this.covered ?? top));
    const move = noteMove();
    this.lastMove = move;
    // A slow phone takes its time until the move can be seen.
    requestAnimationFrame(() => setTimeout(() => move === this.lastMove && show(), SEEN));
  }
  scrollBy(way: number) {
    this.held += way;
    if (this.staysAtEnd) return;
    this.at.top += way;
    this.view.current?.scrollTo({ y: this.at.top, animated: false });
  }
}
/** Absent where nothing scrolls. */
export const ScrollerContext = createContext<Scroller | undefined>(undefined);
