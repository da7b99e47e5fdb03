import type { ViewStyle } from 'react-native';
import type { ObjectType } from '../objects.tsx';
import { boxStyle } from '../styles.ts';
import { Tap } from '../Tap/Tap.tsx';
import { getAddress } from './address.ts';
import { Filling, scale } from './Filling.tsx';
import { fitOf } from './fit.ts';

/** An image, behind the content where there is one. */
export const image: ObjectType<{ address?: string | number; box: ViewStyle }> = {
  solve: (object, context) => ({
    address: getAddress(object, context, scale),
    box: boxStyle(object.attributes ?? {}, context.services.getApp().branding),
  }),
  Draw: ({ object, address, box, children }) => {
    const { attributes = {} } = object;
    const corners = Object.fromEntries(Object.entries(box).filter(([name]) => name.endsWith('Radius')));
    return (
      <Tap object={object} style={[box, object.layout]}>
        <Filling address={address} fit={fitOf(attributes)} blurhash={attributes.imageBinding?.options?.placeholderImageMetadata?.blurHash} corners={corners} />
        {children}
      </Tap>
    );
  },
};
