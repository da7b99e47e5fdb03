import { View } from 'react-native';
import type { ObjectType } from '../objects.tsx';

/** An empty gap that grows along its container. */
export const spacer: ObjectType = {
  Draw: ({ object }) => <View style={[{ pointerEvents: 'none' }, object.layout]} />,
};
