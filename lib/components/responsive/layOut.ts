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
import { borderOf, fix, getMarginBottom, reachOut, type Surroundings } from './edges.ts';
import { type Container, type Frame, framesIn, getResponsiveObject, ownOf, scale } from './frames.ts';
import { BOX, endOf, type Placed, stack, startOf } from './stack.ts';

type Viewport = Surroundings['window'] & { readonly width: number };
interface Layer extends Surroundings {
  readonly app: AppDefinition;
  readonly window: Viewport;
}

/**
 * A screen whose objects were placed freely on a canvas, as one whose objects follow one another, for a window of this size.
 * All that makes them move, grow and vanish is then left to the platform.
 */
export function layOut(screen: ScreenDefinition, app: AppDefinition, window: Viewport): ScreenDefinition {
  const root = canvasOf(screen, window);
  const body = objectsOf(screen.layout.body);
  const beneath = fill(
    body.filter(object => !isFixedOnScroll(object)),
    root,
    { app, window, canvas: root.frame, isFixed: false },
  );
  const above = [...objectsOf(screen.layout.fixed), ...body.filter(isFixedOnScroll)].map(object => {
    // One without a place of its own for this kind of device keeps its distance to the edges of the general canvas.
    const canvas = ownOf(object, window.width)?.attributes?.y === undefined ? root.general : root.frame;
    return { canvas, ...settle(object, { ...root, frame: canvas }, { app, window, canvas, isFixed: true }) };
  });
  const marginBottom = above.reduce((margin, placed) => getMarginBottom(margin, placed, placed.canvas), 0);
  return {
    ...screen,
    layout: {
      body: beneath.map(column => ({ ...column, layout: { ...column.layout, marginBottom } })),
      fixed: [{ id: 'fixed', type: types.WRAPPER, children: above.map(placed => fix(placed, placed.canvas)) }],
    },
  };
}

type Objects = readonly ObjectDefinition[];
const isFixedOnScroll = ({ responsivity }: ObjectDefinition) => responsivity?.verticalPositioning === positions.FIXED_ON_SCROLL;

/** A wrapper is the canvas itself. */
const objectsOf = (layer: Objects): Objects => layer.flatMap(node => (node.type === types.WRAPPER ? (node.children ?? []) : node));

function canvasOf({ width, height, layout }: ScreenDefinition, { width: windowWidth }: Viewport): Container {
  const drawn = { x: 0, y: 0, width: width!, height: height! };
  const root = { frame: drawn, general: drawn, width: windowWidth };
  const wrapper = layout.body.find(({ type }) => type === types.WRAPPER);
  return wrapper ? { ...root, ...framesIn(wrapper, root, windowWidth) } : root;
}

/** Where an object stands in its container, and how it is drawn there. */
function settle(definition: ObjectDefinition, container: Container, layer: Layer): Placed {
  const { width: windowWidth } = layer.window;
  const object = getResponsiveObject(definition, windowWidth);
  const frames = framesIn(definition, container, windowWidth);
  const reach = reachOut(object, frames.frame, layer);
  const [frame, general] = [reach(frames.frame), reach(frames.general)];
  const { x, width } = scale(frame, container.frame, container.width, object.responsivity);
  const height = object.responsivity?.verticalScaling === scalings.CONTAINER ? (frame.height * width) / frame.width : frame.height;
  return { ...frame, x, width, object: draw(definition, { frame, general, width }, height, layer) };
}

/** Objects of these types are as high as they were drawn. All other types know their height themselves. */
const figures: readonly string[] = [types.SECTION, types.IMAGE, types.VIDEO, types.LINE, types.ELLIPSE, types.SHAPE];
const bare: readonly string[] = [types.WRAPPER, types.GROUP, types.ROW, types.COLUMN];

function draw(definition: ObjectDefinition, room: Container, height: number, layer: Layer): ObjectDefinition {
  const object = getResponsiveObject(definition, layer.window.width);
  const { type, children = [] } = object;
  const { width } = room;
  const attributes: { readonly [name: string]: any } = { ...object.attributes, width, height };
  const drawn = { ...object, attributes, hidden: false, layout: { width } };
  if (type === types.LIST)
    return { ...drawn, attributes: { ...attributes, masonry: true }, children: drawRow(definition, getColumnCount(object), room, layer) };
  if (type === types.COMPONENT_INSTANCE) return { ...drawn, children: drawShared(layer.app.components[attributes.componentId], room, layer) };
  const content = fill(children, shrink(room, borderOf(object.attributes)), layer);
  if (bare.includes(type)) return { ...drawn, type: BOX, children: content };
  if (!content.length) return figures.includes(type) ? { ...drawn, layout: { width, height } } : drawn;
  // Around a single line a box stays as high as it was drawn, also when that line is empty.
  const isSteady = content[0]!.children!.length === 1 && !children.some(canShrink);
  return { ...drawn, layout: { width, minHeight: isSteady ? height : 0 }, children: content };
}

const canShrink = ({ type, children }: ObjectDefinition): boolean => type === types.LIST || type === types.TABLE || children?.some(canShrink) === true;

/** The room inside a border. */
function shrink({ frame, general, width }: Container, border: number): Container {
  const inside = ({ x, y, width, height }: Frame) => ({ x: x + border, y: y + border, width: width - 2 * border, height: height - 2 * border });
  return { frame: inside(frame), general: inside(general), width: width - 2 * border };
}

/** What stands in a container, in one column that keeps the distances to the container's edges. */
function fill(objects: Objects, container: Container, layer: Layer, fills = false): Objects {
  // A definition with this flag places its objects for each device, so the others stand there without those that it doesn't show.
  const isShown = (object: ObjectDefinition) => !layer.app.magicLayout || getVisibleOnDevice(object, getDeviceType(layer.window.width));
  const settled = objects.filter(isShown).map(object => settle(object, container, layer));
  if (!settled.length) return [];
  const { y, height } = container.frame;
  const layout = { marginTop: startOf(settled, 'y') - y, marginBottom: y + height - endOf(settled, 'y') };
  return [{ id: 'content', type: types.COLUMN, layout, children: stack(settled, 0, fills) }];
}

/** What a list repeats. Unless each row keeps its own height, the lowest objects reach down to the end of the highest one. */
function drawRow(list: ObjectDefinition, columns: number, { frame, general, width }: Container, layer: Layer): Objects {
  const cell = {
    frame: { ...frame, width: frame.width / columns },
    general: { ...general, width: general.width / getColumnCount(list) },
    width: width / columns,
  };
  // No row reaches out of its list, also where the first one stands at the edge of the window.
  const inside = { ...layer, canvas: { ...layer.canvas, width: Number.POSITIVE_INFINITY } };
  const content = fill(list.children ?? [], cell, inside, list.attributes?.masonry === false);
  return content.map(row => ({ ...row, layout: { ...row.layout, marginBottom: 0, flexGrow: 1 } }));
}

/** A component that several screens share, in the room that it has here. */
function drawShared(component: ScreenDefinition | undefined, { frame, width }: Container, layer: Layer): Objects | undefined {
  if (!component) return undefined;
  const room = { ...canvasOf(component, layer.window), width };
  const { canvas } = layer;
  // The window's edges, as the component's own frames count.
  const seen = { ...canvas, y: canvas.y + room.frame.y - frame.y, width: (canvas.width * room.frame.width) / frame.width };
  return fill(objectsOf(component.layout.body), room, { ...layer, canvas: seen });
}
