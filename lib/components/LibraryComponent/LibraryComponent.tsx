import { Component, type ComponentType, type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getManifest, type Solved, solveBindings } from '../../bindings/solveBindings.ts';
import type { LibraryComponentManifest } from '../../definition/manifest.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';
import { reportFailure } from '../../platform/tracing.ts';
import type { ObjectType } from '../objects.tsx';
import { useServices } from '../useStore.ts';
import { LibraryComponentError, MissingComponent } from './boxes.tsx';
import { useCalls } from './calls.ts';
import { useInitialValues } from './formValues.ts';
import { useRuntimeProps } from './runtimeProps.ts';
import { createWiring, slotsOf } from './wire.ts';

type Props = { readonly [name: string]: any };

/** Places a component of a library: hands it what its manifest asks for, and shields the screen from its failures. */
export const libraryComponent: ObjectType<Solved> = {
  solve: solveBindings,
  Draw: function LibraryComponent({ object, componentProps }) {
    const { getApp, getLibraryComponent } = useServices();
    const { libraryName, componentName } = object.attributes ?? {};
    const Placed = getLibraryComponent(libraryName, componentName) as ComponentType<Props> | null;
    const manifest = getManifest(object, getApp());
    if (!Placed) return null;
    if (manifest && componentProps) return <Host {...{ object, manifest, componentProps, Placed }} />;
    console.error('Manifest not found for component', componentName, 'from library', libraryName);
    return <MissingComponent name={`${libraryName}.${componentName}`} />;
  },
};

interface HostProps {
  readonly object: ObjectDefinition;
  readonly manifest: LibraryComponentManifest;
  readonly componentProps: Props;
  readonly Placed: ComponentType<Props>;
}

function Host({ object, manifest, componentProps, Placed }: HostProps) {
  const fill = useCalls(object);
  const slots = useMemo(() => slotsOf(object, manifest), [object, manifest]);
  const wire = useMemo(() => createWiring(slots, fill), [slots, fill]);
  const props = useMemo(() => wire(componentProps), [wire, componentProps]);
  const runtimeProps = useRuntimeProps(object, manifest);
  useInitialValues(object, slots, componentProps);
  return (
    <View style={[styles.open, manifest.resizeY && { height: object.attributes?.height }, object.layout]}>
      <Shield object={object} manifest={manifest} given={componentProps}>
        <Placed {...props} {...runtimeProps} />
      </Shield>
    </View>
  );
}

interface ShieldProps {
  readonly object: ObjectDefinition;
  readonly manifest: LibraryComponentManifest;
  readonly given: Props;
  readonly children: ReactNode;
}

/** A component that fails is tried again when it gets something else, or when it is tapped. */
class Shield extends Component<ShieldProps> {
  state = { failed: false };
  static getDerivedStateFromError = () => ({ failed: true });
  componentDidCatch(error: unknown) {
    console.error('LibraryComponent Error:', error);
    reportFailure(error);
  }
  componentDidUpdate({ given }: ShieldProps) {
    if (this.state.failed && given !== this.props.given) this.reset();
  }
  reset = () => this.setState({ failed: false });
  render() {
    const { object, manifest, children } = this.props;
    return this.state.failed ? <LibraryComponentError object={object} manifest={manifest} onResetComponent={this.reset} /> : children;
  }
}

const styles = StyleSheet.create({ open: { pointerEvents: 'box-none' } });
