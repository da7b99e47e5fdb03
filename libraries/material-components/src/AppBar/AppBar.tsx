import { BlurView } from 'expo-blur';
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, use } from 'react';
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { translucent } from '../../../kit/colors.ts';
import { FitText } from '../../../kit/FitText';
import { Picture } from '../../../kit/Picture.tsx';
import { oneLine, Text } from '../../../kit/Text.tsx';
import { branding, elevation, size } from '../../../tokens.ts';
import { IconButton } from '../IconButton/IconButton.tsx';
import type manifest from './manifest.ts';

type Props = PropsOf<typeof manifest> & {
  /** Stands by itself in a preview instead of under a phone's status bar. */
  readonly editor?: boolean;
};

/** No status bar is as high without a notch or an island in it. */
const NOTCH = 40;
/** As far as the bar reaches up by itself. */
const REACH = 60;

/** The status bar's room is part of the bar: it begins above its place and is as much higher. */
function useRoom({ editor, hasDynamicIslandOrNotch }: Props) {
  const statusBar = use(SafeAreaInsetsContext)?.top ?? 0;
  if (editor) return { above: 20, marginTop: 0 };
  const notch = hasDynamicIslandOrNotch ?? statusBar >= NOTCH;
  const more = Math.max(0, statusBar - REACH);
  return { above: 50 + more, marginTop: (notch ? -40 : -30) - more };
}

export function AppBar(props: Props) {
  const { title = {}, leftIcon, rightIcon1, rightIcon2, barType, backgroundImage, translucentColor = '#fff', v2 } = props;
  const { backgroundColor = branding.primary, color = '#fff', shadow = true, bottomBorder, borderColor = '#fff', borderWidth = 1 } = props;
  const { above, marginTop } = useRoom(props);
  const box = (height: number): ViewStyle => ({
    height: bottomBorder ? height + borderWidth : height,
    paddingTop: above,
    marginTop,
    justifyContent: 'space-between',
    ...(bottomBorder && { borderBottomWidth: borderWidth, borderBottomColor: borderColor }),
    boxShadow: shadow && Platform.OS !== 'android' ? elevation.bar : undefined,
  });

  const spinner = props.getFlags?.().hasUpdatedLoadingStates ? color : null;
  const draw = (one: Props['leftIcon']) => {
    const { enabled, action, ...icon } = one ?? {};
    return enabled && <IconButton {...icon} color={color} onPress={action} spinner={spinner} style={styles.icon} />;
  };
  const row = (center?: ReactNode) => (
    <View style={[styles.page, styles.row]}>
      {center}
      <View style={[styles.group, { left: 4 }]}>{draw(leftIcon)}</View>
      <View style={[styles.group, { right: 4 }]}>
        {draw(rightIcon1)}
        {draw(rightIcon2)}
      </View>
    </View>
  );

  // Before its letters shrink, a title comes closer to the icons.
  const beside = title.shrinks ? 56 : 72;
  const right = rightIcon1?.enabled && rightIcon2?.enabled ? 100 : leftIcon?.enabled || rightIcon1?.enabled || rightIcon2?.enabled ? beside : 12;
  const centered = title.align === 'center';
  const left = centered ? right : leftIcon?.enabled ? 72 : 12;
  const Title = title.shrinks ? FitText : Text;
  const center = (
    <View style={[styles.center, { marginLeft: left, marginRight: right }, centered && { alignItems: 'center' }]}>
      {title.titleType === 'logo' ? (
        <Picture
          source={title.logoImage}
          contentFit="contain"
          style={{ width: `${title.logoSize ?? 50}%`, height: `${title.logoSize ?? 50}%`, maxWidth: 150 }}
        />
      ) : (
        <Title kind="title" role="heading" color={color} {...oneLine} style={title.styles?.text}>
          {title.text?.trim()}
        </Title>
      )}
    </View>
  );

  const bars = {
    solid: () => <View style={[box(above + 56), { backgroundColor }]}>{row(center)}</View>,
    translucent: () => (
      <>
        <BlurView tint="light" intensity={40} style={[styles.behind, { height: above + 56, marginTop }]}>
          <View style={[StyleSheet.absoluteFill, { backgroundColor: translucent(translucentColor, 0.5) }]} />
        </BlurView>
        <View style={box(above + 56)}>{row(center)}</View>
      </>
    ),
    backgroundImage: () => (
      <View style={[box(180), { paddingTop: 0 }]}>
        <Picture source={backgroundImage} contentFit="cover" style={StyleSheet.absoluteFill} />
        <LinearGradient colors={['#FFFFFF00', 'rgba(0,0,0,.8)']} style={[styles.gradient, { paddingTop: above }]}>
          {row()}
          <View style={[styles.page, styles.lower]}>{center}</View>
        </LinearGradient>
      </View>
    ),
  };
  return (
    <View role="banner" style={v2 && { marginTop: -20 }}>
      {(bars[barType!] ?? bars.solid)()}
    </View>
  );
}

const styles = StyleSheet.create({
  // The colour runs across the window, title and icons keep to the page.
  page: { height: 56, width: '100%', maxWidth: size.page, alignSelf: 'center' },
  row: { justifyContent: 'center' },
  group: { position: 'absolute', flexDirection: 'row' },
  center: { flex: 1, justifyContent: 'center' },
  icon: { width: 48, height: 56 },
  behind: { position: 'absolute', top: 0, left: 0, right: 0 },
  gradient: { flex: 1, justifyContent: 'space-between' },
  lower: { paddingBottom: 26, flexDirection: 'row' },
});
