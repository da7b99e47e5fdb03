import { Image, type ImageProps } from 'expo-image';
import { PixelRatio } from 'react-native';
import type { Picture as Source } from '../../lib/definition/library.ts';
import { useMissing } from '../../lib/platform/view/missing.ts';

interface Props extends Omit<ImageProps, 'source'> {
  readonly source?: Source | readonly Source[] | null;
  /** The most room that it takes, in points: nothing larger is fetched. */
  readonly room?: readonly [width: number, height: number];
}

/** A picture as the host hands it over: of several, the first. It takes no touches, and what it shows is said by the words beside it. */
export function Picture({ source, room, style, ...props }: Props) {
  const [missing, setMissing] = useMissing();
  const given: Source | null | undefined = Array.isArray(source) ? source[0] : source;
  const { uri, standIn } = typeof given === 'object' && given ? given : { uri: given };
  const shown = missing && missing === uri ? standIn : given;
  return <Image {...props} accessibilityLabel="" source={fetched(shown, room)} onError={() => setMissing(uri)} style={[{ pointerEvents: 'none' }, style]} />;
}

function fetched(source?: Source | null, room?: Props['room']): ImageProps['source'] {
  const uri = typeof source === 'object' ? source?.uri : source;
  // The image service says by this word that it can draw a picture in any size.
  if (typeof uri !== 'string' || !room || !/[?&]orient\b/.test(uri)) return typeof uri === 'string' ? { uri } : uri;
  const [width, height] = room.map(Math.ceil);
  return { uri: `${uri}&w=${width}&h=${height}&dpr=${PixelRatio.get()}&fit=crop` };
}
