import Yoga, { Align, Direction, Display, Edge, FlexDirection, Gutter, Justify, MeasureMode, type Node, Overflow, PositionType, Wrap } from 'yoga-layout';
import type { View } from './views.ts';

/** Lays out views as phones do: with the same library. Only texts take room by their number of letters. */
export function createLayout({ width, height, scale }: { readonly width: number; readonly height: number; readonly scale: number }) {
  const config = Yoga.Config.create();
  config.setPointScaleFactor(scale);

  const nodeOf = (view: View): Node => {
    const node = Yoga.Node.create(config);
    setStyle(node, view);
    view.inner = [];
    if (view.name === 'RCTText') node.setMeasureFunc((room, mode) => measureText(view, mode === MeasureMode.Undefined ? Number.POSITIVE_INFINITY : room, mode));
    else if (/TextInput/.test(view.name)) node.setMeasureFunc(() => ({ width: 100, height: 20 }));
    else {
      view.inner = view.children;
      for (const [index, child] of view.inner.entries()) node.insertChild(nodeOf(child), index);
    }
    return node;
  };
  const read = (view: View, node: Node) => {
    const { left: x, top: y, width, height } = node.getComputedLayout();
    view.box = { x, y, width, height };
    for (const [index, child] of view.inner.entries()) read(child, node.getChild(index));
  };

  /** Gives each view its box. */
  return (views: readonly View[]) => {
    const screen = Yoga.Node.create(config);
    for (const [index, view] of views.entries()) screen.insertChild(nodeOf(view), index);
    screen.setWidth(width);
    screen.setHeight(height);
    screen.calculateLayout(width, height, Direction.LTR);
    for (const [index, view] of views.entries()) read(view, screen.getChild(index));
    screen.freeRecursive();
  };
}

export const textOf = ({ name, props, children }: View): string => (name === 'RCTRawText' ? String(props.text ?? '') : children.map(textOf).join(''));

function measureText(view: View, room: number, mode: MeasureMode) {
  const { fontSize = 14, lineHeight = fontSize * 1.2, numberOfLines } = view.props;
  const full = textOf(view).length * fontSize * 0.5;
  const lines = Math.max(1, Math.min(numberOfLines || 999, Math.ceil(full / Math.max(1, room))));
  return { width: mode === MeasureMode.Exactly ? room : Math.min(full, room), height: lines * lineHeight };
}

type Style = { readonly [name: string]: any };
/** "space-between" is SpaceBetween. */
const constant = (constants: object, value: string): any => (constants as Style)[value.replace(/(?:^|-)./g, start => start.at(-1)!.toUpperCase())];
const length = (value: unknown): any => (typeof value === 'number' || value === 'auto' || /^-?[\d.]+%$/.test(String(value)) ? value : undefined);
const fixed = (value: unknown) => (value === 'auto' ? undefined : length(value));

const sides = {
  '': Edge.All,
  Left: Edge.Left,
  Right: Edge.Right,
  Top: Edge.Top,
  Bottom: Edge.Bottom,
  Horizontal: Edge.Horizontal,
  Vertical: Edge.Vertical,
  Start: Edge.Start,
  End: Edge.End,
};

/** How a property of a view's style is told to its node. */
const setters: { readonly [property: string]: (node: Node, value: any) => void } = {
  width: (node, value) => node.setWidth(length(value)),
  height: (node, value) => node.setHeight(length(value)),
  minWidth: (node, value) => node.setMinWidth(fixed(value)),
  minHeight: (node, value) => node.setMinHeight(fixed(value)),
  maxWidth: (node, value) => node.setMaxWidth(fixed(value)),
  maxHeight: (node, value) => node.setMaxHeight(fixed(value)),
  flex: (node, value) => node.setFlex(value),
  flexGrow: (node, value) => node.setFlexGrow(value),
  flexShrink: (node, value) => node.setFlexShrink(value),
  flexBasis: (node, value) => node.setFlexBasis(length(value)),
  flexDirection: (node, value) => node.setFlexDirection(constant(FlexDirection, value)),
  justifyContent: (node, value) => node.setJustifyContent(constant(Justify, value)),
  alignItems: (node, value) => node.setAlignItems(constant(Align, value)),
  alignSelf: (node, value) => node.setAlignSelf(constant(Align, value)),
  flexWrap: (node, value) => node.setFlexWrap(value === 'wrap' ? Wrap.Wrap : Wrap.NoWrap),
  display: (node, value) => node.setDisplay(value === 'none' ? Display.None : Display.Flex),
  position: (node, value) => node.setPositionType(value === 'absolute' ? PositionType.Absolute : PositionType.Relative),
  gap: (node, value) => node.setGap(Gutter.All, value),
  aspectRatio: (node, value) => node.setAspectRatio(Number(value)),
  ...Object.fromEntries(
    Object.entries(sides).flatMap(([side, edge]) => [
      [`margin${side}`, (node: Node, value: unknown) => node.setMargin(edge, length(value))],
      [`padding${side}`, (node: Node, value: unknown) => node.setPadding(edge, fixed(value))],
      [`border${side}Width`, (node: Node, value: any) => node.setBorder(edge, value)],
      [side.toLowerCase() || 'inset', (node: Node, value: unknown) => node.setPosition(edge, length(value))],
    ]),
  ),
};

function setStyle(node: Node, { name, props }: View) {
  for (const property in props) if (props[property] !== undefined) setters[property]?.(node, props[property]);
  if (/ScrollView$/.test(name)) node.setOverflow(Overflow.Scroll);
  if (name === 'RNCSafeAreaProvider') node.setFlex(1);
}
