import { Image, type ImageContentFit } from 'expo-image';
import { useMemo, useState } from 'react';
import { PixelRatio, StyleSheet, View, type ViewStyle } from 'react-native';
import { resizeImage } from '../../bindings/images.ts';
import { addImageLoaded, isImageLoaded } from '../../data/loadedImages.ts';
import { useMissing } from '../../platform/view/missing.ts';
import { useServices } from '../useStore.ts';

/** Device pixels to a point. */
export const scale = Math.ceil(PixelRatio.get());

interface Props {
  readonly address?: string | number;
  /** Shows if that can't be had. */
  readonly standIn?: string | number;
  readonly fit?: ImageContentFit;
  readonly blurhash?: string;
  readonly corners?: ViewStyle;
}

/** A picture that fills the box around it. It is fetched once the size of the box is known, and not again when the box changes its size. */
export function Filling({ address, standIn, fit = 'cover', ...look }: Props) {
  const [missing, setMissing] = useMissing();
  const [size, setSize] = useState<{ readonly width: number; readonly height: number }>();
  const services = useServices();
  const shown = missing && missing === address ? standIn : address;
  const source = size && typeof shown === 'string' ? resizeImage(shown, { ...size, scale, cover: fit === 'cover' }, services) : size && shown;
  return (
    <View style={StyleSheet.absoluteFill} onLayout={({ nativeEvent }) => setSize(known => known ?? nativeEvent.layout)}>
      {source && <Picture source={source} fit={fit} onError={() => setMissing(address)} {...look} />}
    </View>
  );
}

interface PictureProps extends Pick<Props, 'fit' | 'blurhash' | 'corners'> {
  readonly source: string | number;
  readonly onError: () => void;
}

/** Comes out of a blur, unless it has been seen before. */
function Picture({ source, fit, blurhash, corners, onError }: PictureProps) {
  const { getStore, getFlags } = useServices();
  const { getState, dispatch } = getStore();
  const key = String(source);
  const blurred = useMemo(() => Boolean(getFlags().hasImageBlurhash) && !isImageLoaded(getState(), key), [getFlags, getState, key]);
  return (
    <Image
      // In the browser expo-image gives `alt` to the placeholder alone. The picture would have none, and a screen reader say the file's name.
      accessibilityLabel=""
      source={source}
      contentFit={fit}
      placeholder={blurred && blurhash ? { blurhash } : undefined}
      placeholderContentFit={fit}
      transition={blurred ? 250 : 0}
      onError={onError}
      onLoad={blurred ? () => dispatch(addImageLoaded(key)) : undefined}
      style={[StyleSheet.absoluteFill, corners] as object}
    />
  );
}
