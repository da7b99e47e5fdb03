import { Image, type ImageContentFit } from 'expo-image';
import { useMemo, useState } from 'react';
import { PixelRatio, StyleSheet, View, type ViewStyle } from 'react-native';
import { resizeImage } from '../../bindings/images.ts';
import { addImageLoaded, isImageLoaded } from '../../data/images.ts';
import type { ObjectType } from '../objects.tsx';
import { useServices } from '../store.ts';
import { boxStyle } from '../styles.ts';
import { Tap } from '../Tap/Tap.tsx';
import { getAddress } from './address.ts';
import { fitOf } from './fit.ts';

const scale = Math.ceil(PixelRatio.get());

/** An image, behind the content where there is one. */
export const image: ObjectType<{ address?: string | number; box: ViewStyle }> = {
  solve: (object, context) => ({
    address: getAddress(object, context, scale),
    box: boxStyle(object.attributes ?? {}, context.services.getApp().branding),
  }),
  Draw: function ImageView({ object, address, box, children }) {
    const { attributes = {} } = object;
    const [size, setSize] = useState<{ readonly width: number; readonly height: number }>();
    const fit = fitOf(attributes);
    const services = useServices();
    // An image is asked for once it is known how large it is shown, and not again after each change of that.
    const source = size && typeof address === 'string' ? resizeImage(address, { ...size, scale, cover: fit === 'cover' }, services) : size && address;
    return (
      <Tap object={object} style={[box, object.layout]}>
        <View style={StyleSheet.absoluteFill} onLayout={({ nativeEvent }) => setSize(known => known ?? nativeEvent.layout)}>
          {source && (
            <Picture
              source={source}
              fit={fit}
              blurhash={attributes.imageBinding?.options?.placeholderImageMetadata?.blurHash}
              borderRadius={box.borderRadius}
            />
          )}
        </View>
        {children}
      </Tap>
    );
  },
};

interface Props {
  readonly source: string | number;
  readonly fit: ImageContentFit;
  readonly blurhash?: string;
  readonly borderRadius: ViewStyle['borderRadius'];
}

/** Comes out of a blur, unless it has been seen before. */
function Picture({ source, fit, blurhash, borderRadius }: Props) {
  const { getStore, getFlags } = useServices();
  const { getState, dispatch } = getStore();
  const key = String(source);
  const blurred = useMemo(() => Boolean(getFlags().hasImageBlurhash) && !isImageLoaded(getState(), key), [getFlags, getState, key]);
  return (
    <Image
      alt=""
      source={source}
      contentFit={fit}
      placeholder={blurred && blurhash ? { blurhash } : undefined}
      placeholderContentFit={fit}
      transition={blurred ? 250 : 0}
      onLoad={blurred ? () => dispatch(addImageLoaded(key)) : undefined}
      style={[StyleSheet.absoluteFill, { borderRadius }] as object}
    />
  );
}
