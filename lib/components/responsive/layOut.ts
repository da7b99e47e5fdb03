import { getVisibleOnDevice } from '../../bindings/visibility.ts';
import type { AppDefinition } from '../../definition/app.ts';
import { getDeviceType } from '../../definition/deviceType.ts';
import {
  type ObjectDefinition,
  responsivePositioningOptions as positions,
  type ScreenDefinition,
  responsiveScalingOptions as scalings,
  objectTypes as types,
} from '../../definition/screen.ts';
import { getColumnCount } from '../List/layout.ts';
import { BOX, endOf, type Placed, stack, startOf } from './stack.ts';

type Frame = Omit<Placed, 'object'>;
type Attributes = ObjectDefinition['attributes'];

/** How wide the window is, and how much of it the phone's own bars cover. */
export interface Window {
  readonly width: number;
  readonly top: number;
  readonly bottom: number;
}
interface Layer {
  readonly app: AppDefinition;
  readonly window: Window;
  readonly canvas: Frame;
  readonly isFixed: boolean;
}

/** Canvases begin with a status bar of this height. */
const STATUS_BAR = 20;
/** So close to its lower edge a fixed object belongs to the bottom of the window. */
const BOTTOM = 132;

/**
 * A screen whose objects were placed freely on a canvas, as one whose objects follow one another, for a window of this size.
 * All that makes them move, grow and vanish is then left to the platform.
 */
export function layOut(screen: ScreenDefinition, app: AppDefinition, window: Window): ScreenDefinition {
  const [first] = screen.layout.body;
  const canvas = frameOf(first && getResponsiveObject(first, window.width), { x: 0, y: 0, width: screen.width!, height: screen.height! });
  const objects = screen.layout.body.flatMap(({ children = [] }) => children);
  const fixed = [...screen.layout.fixed.flatMap(({ children = [] }) => children), ...objects.filter(isFixedOnScroll)];
  const above = fixed.map(object => place(object, canvas, window.width, { app, window, canvas, isFixed: true }));
  const content = fill(
    objects.filter(object => !isFixedOnScroll(object)),
    canvas,
    window.width,
    { app, window, canvas, isFixed: false },
  );
  const marginBottom = above.reduce((margin, frame) => getMarginBottom(margin, frame, canvas), 0);
  return {
    ...screen,
    layout: {
      body: content.map(node => ({ ...node, layout: { ...node.layout, marginBottom } })),
      fixed: [{ id: `fixed on ${screen.id}`, type: types.WRAPPER, children: above.map(object => fix(object, canvas)) }],
    },
  };
}

/** An object as it is in a window of this width. A device that doesn't share the general settings has its own under its name. */
export function getResponsiveObject(object: ObjectDefinition, width: number): ObjectDefinition {
  const device = getDeviceType(width);
  const own = object.shared?.[device] ? undefined : object[device];
  return own ? { ...object, ...own, attributes: { ...object.attributes, ...own.attributes } } : object;
}

const isFixedOnScroll = ({ responsivity }: ObjectDefinition) => responsivity?.verticalPositioning === positions.FIXED_ON_SCROLL;

/** What has no frame of its own fills what it stands in. */
function frameOf(object: ObjectDefinition | undefined, outer: Frame): Frame {
  const { x = outer.x, y = outer.y, width = outer.width, height = outer.height } = object?.attributes ?? {};
  return { x, y, width, height };
}

/** Where an object stands in a container, and how it is drawn there. `width` is the container's, as it is in this window. */
function place(definition: ObjectDefinition, container: Frame, width: number, layer: Layer): Placed {
  const object = getResponsiveObject(definition, layer.window.width);
  const frame = reachOut(object, frameOf(object, container), layer);
  const across = placeAcross(frame, container, width, object.responsivity);
  const height = object.responsivity?.verticalScaling === scalings.CONTAINER ? (frame.height * across.width) / frame.width : frame.height;
  return { ...frame, ...across, object: draw(object, frame, { width: across.width, height }, layer) };
}

/** In proportion to the container, unless the width is fixed: then it keeps its distance to a side or to the middle. */
function placeAcross(frame: Frame, container: Frame, width: number, { horizontalScaling, horizontalPositioning }: ObjectDefinition['responsivity'] = {}) {
  const left = frame.x - container.x;
  const scale = width / container.width;
  if (horizontalScaling !== scalings.FIXED) return { x: left * scale, width: frame.width * scale };
  return { x: left + (shares[horizontalPositioning!] ?? 0) * (width - container.width), width: frame.width };
}
/** How much of the room that a container has gained lies to the left of an object. */
const shares: { readonly [position: string]: number } = { [positions.CENTER]: 0.5, [positions.RIGHT]: 1 };

/** A bar along the edge of the window goes on beneath the phone's own bars. What is in it stays clear of them. */
function reachOut({ type, attributes }: ObjectDefinition, frame: Frame, { canvas, window, isFixed }: Layer): Frame {
  if (type !== types.SECTION || frame.width < canvas.width) return frame;
  const border = borderOf(attributes);
  const up = frame.y === STATUS_BAR ? window.top + border : 0;
  const down = isFixed && frame.y + frame.height === canvas.height ? window.bottom + border : 0;
  return { ...frame, y: frame.y - up, height: frame.height + up + down };
}

const borderOf = ({ borderStyle, borderWidth = 0 }: Attributes = {}): number => (borderStyle === 'none' ? 0 : borderWidth);

/** These are as high as they were drawn. All others know their height themselves. */
const figures: readonly string[] = [types.SECTION, types.IMAGE, types.VIDEO, types.LINE, types.ELLIPSE, types.SHAPE];
const containers: readonly string[] = [types.WRAPPER, types.GROUP, types.ROW, types.COLUMN];

function draw(object: ObjectDefinition, frame: Frame, { width, height }: Pick<Frame, 'width' | 'height'>, layer: Layer): ObjectDefinition {
  const { type, children = [] } = object;
  const attributes: { readonly [name: string]: any } = { ...object.attributes, width, height };
  const drawn = { ...object, attributes, hidden: false, layout: { width } };
  if (type === types.LIST) {
    const columns = getColumnCount(object);
    const [row] = fill(children, { ...frame, width: frame.width / columns }, width / columns, layer, object.attributes?.masonry === false);
    return { ...drawn, attributes: { ...attributes, masonry: true }, children: row && [{ ...row, layout: { ...row.layout, marginBottom: 0, flexGrow: 1 } }] };
  }
  if (type === types.COMPONENT_INSTANCE) return { ...drawn, children: drawShared(layer.app.components[attributes.componentId], width, layer) };
  const border = borderOf(object.attributes);
  const inner = { x: frame.x + border, y: frame.y + border, width: frame.width - 2 * border, height: frame.height - 2 * border };
  const content = fill(children, inner, width - 2 * border, layer);
  if (containers.includes(type)) return { ...drawn, type: BOX, children: content };
  if (!content.length) return { ...drawn, layout: figures.includes(type) ? { width, height } : { width } };
  // Around a single line a box stays as high as it was drawn, also when that line is empty.
  const isSteady = content[0]!.children!.length === 1 && !children.some(canShrink);
  return { ...drawn, layout: { width, minHeight: isSteady ? height : 0 }, children: content };
}

const canShrink = ({ type, children }: ObjectDefinition): boolean => type === types.LIST || children?.some(canShrink) === true;

/** What stands in a container, in one column that keeps the distances to the container's edges. */
function fill(objects: readonly ObjectDefinition[], container: Frame, width: number, layer: Layer, fills = false): readonly ObjectDefinition[] {
  const { app, window } = layer;
  // A definition with this flag places its objects for each device, so the others stand there without those that it doesn't show.
  const shown = app.magicLayout ? objects.filter(object => getVisibleOnDevice(object, getDeviceType(window.width))) : objects;
  if (!shown.length) return [];
  const placed = shown.map(object => place(object, container, width, layer));
  const layout = { marginTop: startOf(placed, 'y') - container.y, marginBottom: container.y + container.height - endOf(placed, 'y') };
  return [{ id: 'content', type: types.COLUMN, layout, children: stack(placed, 0, fills) }];
}

/** A component that several screens share, in the width that it has here. */
function drawShared(component: ScreenDefinition | undefined, width: number, layer: Layer): readonly ObjectDefinition[] | undefined {
  const canvas = { x: 0, y: 0, width: component?.width ?? 0, height: component?.height ?? 0 };
  return component && fill(component.layout.body, canvas, width, layer);
}

/** Keeps an object at its edge of the window. One that reaches from the top to the bottom is as high as the window. */
function fix({ object, x, ...frame }: Placed, canvas: Frame): ObjectDefinition {
  const top = { top: frame.y };
  const bottom = { bottom: canvas.height - frame.y - frame.height };
  const edges = !isFixedBottom(frame, canvas) ? top : frame.y > STATUS_BAR ? bottom : { ...top, ...bottom, height: undefined };
  return { ...object, layout: { ...object.layout, position: 'absolute', left: x, ...edges } };
}

type Vertical = Pick<Frame, 'y' | 'height'>;
export const isFixedBottom = ({ y, height }: Vertical, screen: Pick<Frame, 'height'>) => y + height >= screen.height - BOTTOM;

/** The room that the content leaves free for what is fixed at the bottom. */
export const getMarginBottom = (margin: number, frame: Vertical, screen: Pick<Frame, 'height'>) =>
  isFixedBottom(frame, screen) && frame.y > STATUS_BAR ? Math.max(margin, screen.height - frame.y) : margin;
