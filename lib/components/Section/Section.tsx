import type { ViewStyle } from 'react-native';
import type { ObjectType } from '../objects.tsx';
import { boxStyle } from '../styles.ts';
import { Tap } from '../Tap/Tap.tsx';

/** A rectangle around its content. */
export const section: ObjectType<{ box: ViewStyle }> = {
  solve: ({ attributes = {} }, context) => ({ box: boxStyle(attributes, context.services.getApp().branding) }),
  Draw: ({ object, box, children }) => (
    <Tap object={object} style={[box, object.layout]}>
      {children}
    </Tap>
  ),
};
