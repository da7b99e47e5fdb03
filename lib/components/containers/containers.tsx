import type { ViewStyle } from 'react-native';
import type { ObjectType } from '../objects.tsx';
import { Tap } from '../Tap/Tap.tsx';

const container = (inner?: ViewStyle): ObjectType => ({
  Draw: ({ object, children }) => (
    <Tap object={object} inner={inner} style={object.layout}>
      {children}
    </Tap>
  ),
});

/** Puts its content one below the other. */
export const column = container();
/** Puts its content side by side. */
export const row = container({ flexDirection: 'row' });
