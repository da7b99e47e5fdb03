import { type ObjectDefinition, objectTypes, STATUS_BAR } from '../../definition/screen.ts';
import type { Frame } from './frames.ts';
import type { Placed } from './stack.ts';

/** So close to its lower edge a fixed object belongs to the bottom of the window. */
const BOTTOM = 132;

type Vertical = Pick<Frame, 'y' | 'height'>;
type Canvas = Pick<Frame, 'height'>;

const isFixedBottom = ({ y, height }: Vertical, canvas: Canvas) => y + height >= canvas.height - BOTTOM;

/** The room that the content leaves free for what is fixed at the bottom. */
export const getMarginBottom = (margin: number, frame: Vertical, canvas: Canvas) =>
  isFixedBottom(frame, canvas) && frame.y > STATUS_BAR ? Math.max(margin, canvas.height - frame.y) : margin;

/** Keeps an object at its edge of the window. One that reaches from the top to the bottom is as high as the window. */
export function fix({ object, x, ...frame }: Placed, canvas: Canvas): ObjectDefinition {
  const top = { top: frame.y };
  const bottom = { bottom: canvas.height - frame.y - frame.height };
  const edges = !isFixedBottom(frame, canvas) ? top : frame.y > STATUS_BAR ? bottom : { ...top, ...bottom, height: undefined, minHeight: 0 };
  return { ...object, layout: { ...object.layout, position: 'absolute', left: x, ...edges } };
}

/** What lies around the objects of a screen. */
export interface Surroundings {
  readonly canvas: Frame;
  /** How much of the window the phone's own bars cover. */
  readonly window: { readonly top: number; readonly bottom: number };
  readonly isFixed: boolean;
}

/** A section along the edge of the window goes on beneath the phone's own bars: by the height of a bar. The section's content stays in its place. */
export function reachOut({ type, attributes }: ObjectDefinition, frame: Frame, { canvas, window, isFixed }: Surroundings): (frame: Frame) => Frame {
  const isBar = type === objectTypes.SECTION && frame.width >= canvas.width;
  const border = borderOf(attributes);
  const up = isBar && frame.y === canvas.y + STATUS_BAR ? window.top + border : 0;
  const down = isBar && isFixed && frame.y + frame.height === canvas.y + canvas.height ? window.bottom + border : 0;
  return ({ y, height, ...across }) => ({ ...across, y: y - up, height: height + up + down });
}

export const borderOf = ({ borderStyle, borderWidth = 0 }: ObjectDefinition['attributes'] = {}): number => (borderStyle === 'none' ? 0 : borderWidth);
