import { transitions } from '../definition/action.ts';

/** Where a screen comes in from, and how far the one beneath gives way. One that doesn't leave whole is dimmed. */
type Config = readonly [axis: 'translateX' | 'translateY', direction: 1 | 0 | -1, underViewMultiple: number];

const TRANSITION_CONFIG: { readonly [transition: string]: Config } = {
  [transitions.PUSH]: ['translateX', 1, 0.1],
  [transitions.MODAL]: ['translateY', 1, 0],
  [transitions.NONE]: ['translateX', 0, 0],
  [transitions.SLIDE_LEFT]: ['translateX', 1, 1],
  [transitions.SLIDE_RIGHT]: ['translateX', -1, 1],
  [transitions.SLIDE_UP]: ['translateY', 1, 1],
  [transitions.SLIDE_DOWN]: ['translateY', -1, 1],
  [transitions.FLOAT_LEFT]: ['translateX', 1, 0],
  [transitions.FLOAT_RIGHT]: ['translateX', -1, 0],
  [transitions.FLOAT_UP]: ['translateY', 1, 0],
  [transitions.FLOAT_DOWN]: ['translateY', -1, 0],
};

interface Look {
  readonly window: { readonly width: number; readonly height: number };
  /** A screen that is pushed rises a little while it fades in. */
  readonly android: boolean;
}

function getTransition(transition: string | undefined, { window, android }: Look) {
  const [axis, direction, underViewMultiple] = TRANSITION_CONFIG[transition!] ?? TRANSITION_CONFIG[transitions.NONE]!;
  const slides = underViewMultiple === 1;
  const fadesIn = android && (transition === transitions.PUSH || transition === transitions.MODAL);
  const distance = fadesIn ? 100 : direction * (axis === 'translateX' ? window.width : window.height);
  const gap = slides ? 2 * direction : 0;
  return { axis: fadesIn ? 'translateY' : axis, way: distance + gap, underWay: -underViewMultiple * distance - gap, dims: !slides, fadesIn };
}

/** Where a screen can be: off the stack, on top of it, or beneath the top. */
export const AWAY = 0;
export const TOP = 1;
export const BENEATH = 2;

/** A value for each of the places, in their order. */
type Places = readonly [away: number, top: number, beneath: number];
export interface Path {
  readonly translateX: Places;
  readonly translateY: Places;
  readonly opacity: Places;
  /** Of the shade that lies on a screen beneath another. */
  readonly shade: Places;
}

/** How a screen stands in each place. The way to the place beneath is that of the screen above it. */
export function getPath(own: string | undefined, above: string | undefined, look: Look): Path {
  const { axis, way, fadesIn } = getTransition(own, look);
  const over = getTransition(above, look);
  const along = (line: Config[0]): Places => [axis === line ? way : 0, 0, over.axis === line ? over.underWay : 0];
  return { translateX: along('translateX'), translateY: along('translateY'), opacity: [fadesIn ? 0 : 1, 1, 1], shade: [0, 0, over.dims ? 1 : 0] };
}

export const getTiming = (transition?: string) => (transition === transitions.NONE ? 0 : 300);
