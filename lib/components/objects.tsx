import { Component, type ComponentType, memo, type ReactNode, use, useCallback } from 'react';
import type { Context } from '../bindings/context.ts';
import { getVisible } from '../bindings/visibility.ts';
import { warnOnce } from '../bindings/warnOnce.ts';
import { type ObjectDefinition, objectTypes } from '../definition/screen.ts';
import { reportFailure } from '../platform/tracing.ts';
import { StandpointContext } from './contexts.ts';
import { isPlain } from './Tap/Tap.tsx';
import { useServices, useValue } from './useStore.ts';

/** What an object shows is solved from its bindings first. Its component draws that, and knows neither bindings nor data. */
export interface ObjectType<Solved extends object = any> {
  /** Gives plain data: it is compared field by field to find out whether to draw again. */
  readonly solve?: (object: ObjectDefinition, context: Context) => Solved;
  readonly Draw: ComponentType<Drawn<Solved>>;
  /** The same for an object to which nothing happens: elements alone, without a component and its guard. A screen has hundreds of these. */
  readonly plain?: (props: Drawn<Solved>) => ReactNode;
}
type Drawn<Solved> = Solved & { readonly object: ObjectDefinition; readonly children?: ReactNode };

const types: { [type: string]: ObjectType } = {};

/** Once for each type, at start: a component made while drawing is another one each time, and forgets what was typed. */
export const registerObjectTypes = (more: { readonly [type: string]: ObjectType }) => void Object.assign(types, more);

/** Draws objects in their order, each by its type. */
export const Objects = ({ objects }: { objects: readonly ObjectDefinition[] }) => objects.map(draw);
const draw = (object: ObjectDefinition) => <ObjectRenderer key={object.id} object={object} />;

const ObjectRenderer = memo(function ObjectRenderer({ object }: { object: ObjectDefinition }) {
  const standpoint = use(StandpointContext);
  const services = useServices();
  const solved = useValue(useCallback(read => solve(object, { ...standpoint, services, read, objectId: object.id }), [object, standpoint, services]));
  if (!solved) return null;
  const { Draw, plain } = typeOf(object)!;
  const props = { object, ...solved, children: object.children?.map(draw) };
  if (plain && isPlain(object)) return plain(props);
  return (
    <Guard id={object.id} solved={solved}>
      <Draw {...props} />
    </Guard>
  );
});

function typeOf({ type, attributes }: ObjectDefinition): ObjectType | undefined {
  const found = types[type === objectTypes.SECTION && attributes?.purpose === 'container' ? objectTypes.LAYOUT_SECTION : type];
  if (!found) warnOnce(`I don't know how to render ${type}`);
  return found;
}

function solve(object: ObjectDefinition, context: Context): object | undefined {
  try {
    const type = typeOf(object);
    return type && !object.hidden && getVisible(object, context) ? (type.solve?.(object, context) ?? {}) : undefined;
  } catch (error) {
    report(object.id, error);
  }
}

/** An object that fails to draw takes neither its screen nor its siblings along, and is tried again when it has something else to show. */
class Guard extends Component<{ id: string; solved: object; children: ReactNode }> {
  state = { failed: false };
  static getDerivedStateFromError = () => ({ failed: true });
  componentDidCatch = (error: unknown) => report(this.props.id, error);
  componentDidUpdate({ solved }: { solved: object }) {
    if (this.state.failed && solved !== this.props.solved) this.setState({ failed: false });
  }
  render = () => !this.state.failed && this.props.children;
}

function report(id: string, error: unknown) {
  console.error(`Could not draw ${id}:`, error);
  reportFailure(error);
}
