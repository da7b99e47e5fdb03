import { LinearGradient } from 'expo-linear-gradient';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { Action, Picture as Source } from '../../../../lib/definition/library.ts';
import { Picture } from '../../../kit/Picture.tsx';
import { Text } from '../../../kit/Text.tsx';
import { IconButton } from '../IconButton/IconButton.tsx';
import { splitTitle } from './splitTitle.ts';

type Six<T> = readonly [T, T, T, T, T, T];
type Boxes = { readonly [box in 'shadow' | 'overlay' | 'container' | 'top' | 'bottom' | 'text' | 'titleContainer' | 'topIcon']?: StyleProp<ViewStyle> };

interface Props {
  readonly style: Boxes & {
    readonly image: { readonly width: number; readonly height: number; readonly borderRadius?: number };
    readonly title?: StyleProp<TextStyle>;
    readonly subtitle?: StyleProp<TextStyle>;
  };
  readonly image?: Source | readonly Source[];
  readonly title?: string;
  /** So many letters stand on one line. */
  readonly titleLimit: number;
  readonly subtitle?: string;
  readonly shadow?: boolean;
  /** Whether there are words on the picture. */
  readonly textSwitch?: boolean;
  /** Top left, top right, bottom right and bottom left beside words; top left and bottom left without them. */
  readonly icons: Six<string | undefined>;
  readonly iconSwitches: Six<boolean | undefined>;
  readonly iconColors: Six<string | undefined>;
  readonly iconActions: Six<Action | null | undefined>;
  readonly gradientProps: { readonly textPos?: 'top' | 'bottom'; readonly gradientEnabled?: boolean };
}

const clear = '#FFFFFF00';
const dark = 'rgba(0,0,0,.8)';

/** A picture with an icon or words in each corner. */
export function ImageItem({ style, image, textSwitch, gradientProps: { textPos, gradientEnabled }, ...props }: Props) {
  const { width, height } = style.image;
  const words = (
    <View style={style.text}>
      <View style={style.titleContainer}>
        {splitTitle(props.title ?? '', props.titleLimit).map((line, i) => (
          <Text key={i} color="#fff" numberOfLines={1} style={style.title}>
            {line}
          </Text>
        ))}
      </View>
      <Text kind="caption" color="#fff" numberOfLines={1} style={style.subtitle}>
        {props.subtitle}
      </Text>
    </View>
  );
  const icon = (i: number) =>
    props.iconSwitches[i] ? (
      <IconButton icon={props.icons[i]} color={props.iconColors[i]} onPress={props.iconActions[i]} of={props.title} style={style.topIcon} />
    ) : (
      <View style={style.topIcon} />
    );
  const fade = !textSwitch || !gradientEnabled ? ([clear, clear] as const) : textPos === 'top' ? ([dark, clear] as const) : ([clear, dark] as const);
  return (
    <View style={[props.shadow && style.shadow, style.image]}>
      <Picture source={image} room={[width, height]} style={[StyleSheet.absoluteFill, style.image]} />
      <LinearGradient colors={fade} style={[style.overlay, { width, height }]}>
        <View style={style.container}>
          <View style={style.top}>
            {textSwitch ? (textPos === 'top' ? words : icon(0)) : icon(4)}
            {icon(1)}
          </View>
          <View style={style.bottom}>
            {textSwitch ? (textPos === 'bottom' ? words : icon(3)) : icon(5)}
            {icon(2)}
          </View>
        </View>
      </LinearGradient>
    </View>
  );
}
