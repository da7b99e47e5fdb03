import type { ViewStyle } from 'react-native';
import type { ObjectType } from '../objects.tsx';
import { boxStyle } from '../styles.ts';
import { Tap } from '../Tap/Tap.tsx';

const figure = (form: (box: ViewStyle, attributes: { readonly [name: string]: any }) => ViewStyle): ObjectType<{ box: ViewStyle }> => ({
  solve: ({ attributes = {} }, context) => ({ box: form(boxStyle(attributes, context.services.getApp().branding), attributes) }),
  Draw: ({ object, box }) => <Tap object={object} style={[box, object.layout]} />,
});

/** One side of its frame, the longer one. */
export const line = figure(({ borderWidth, ...box }, { width = 0, height = 0 }) => ({
  ...box,
  [height > width ? 'borderLeftWidth' : 'borderTopWidth']: borderWidth,
}));
export const ellipse = figure((box, { width, height }) => ({ width, height, ...box, borderRadius: '50%' }));
export const shape = figure((box, { width, height }) => ({ width, height, ...box }));
