import type { ViewStyle } from 'react-native';
import type { ObjectType } from '../objects.tsx';
import { boxStyle } from '../styles.ts';
import { Tap } from '../Tap/Tap.tsx';
import { getAddress, getPlaceholder } from './address.ts';
import { Filling, scale } from './Filling.tsx';
import { fitOf } from './fit.ts';

/** An image, behind the content where there is one. */
export const image: ObjectType<{ address?: string | number; standIn?: string | number; box: ViewStyle }> = {
  solve: (object, context) => ({
    address: getAddress(object, context, scale),
    standIn: getPlaceholder(object.attributes?.imageBinding, context.services),
    box: boxStyle(object.attributes ?? {}, context.services.getApp().branding),
  }),
  Draw: ({ object, address, standIn, box, children }) => {
    const { attributes = {} } = object;
    const corners = Object.fromEntries(Object.entries(box).filter(([name]) => name.endsWith('Radius')));
    return (
      <Tap object={object} style={[box, object.layout]}>
        <Filling {...{ address, standIn, corners }} fit={fitOf(attributes)} blurhash={attributes.imageBinding?.options?.placeholderImageMetadata?.blurHash} />
        {children}
      </Tap>
    );
  },
};
