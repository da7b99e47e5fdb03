import { StyleSheet, View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { elevation, radius, size, space } from '../../../tokens.ts';
import { Loading } from '../list/ListEnd.tsx';
import { ImageItem } from './ImageItem.tsx';
import { ImageScrollView } from './ImageScrollView.tsx';
import type manifest from './manifest.ts';

/** Pictures in one row that scrolls by itself. */
export function HorizontalImageList({ items, imageWidth = 160, imageHeight = 200, rounding = radius.card, shadow }: PropsOf<typeof manifest>) {
  if (!items) return <Loading />;
  return (
    <ImageScrollView>
      {items.map(({ id, image, title, topIcon, bottomIcon }) => (
        <View key={id} style={{ padding: space.s }}>
          <ImageItem
            style={{ ...styles, image: { width: imageWidth, height: imageHeight, borderRadius: rounding }, title: title?.styles?.text }}
            image={image}
            title={title?.text}
            titleLimit={Math.floor(imageWidth / 12)}
            subtitle={title?.subtitle}
            shadow={shadow}
            textSwitch={title?.enabled}
            icons={[undefined, topIcon?.icon, bottomIcon?.icon, undefined, undefined, undefined]}
            iconSwitches={[false, topIcon?.enabled, bottomIcon?.enabled, false, false, false]}
            iconColors={[undefined, topIcon?.color, bottomIcon?.color, undefined, undefined, undefined]}
            iconActions={[undefined, topIcon?.onPress, bottomIcon?.onPress, undefined, undefined, undefined]}
            gradientProps={{ textPos: title?.textPosition ?? 'bottom', gradientEnabled: title?.backgroundEffect !== 'none' }}
          />
        </View>
      ))}
    </ImageScrollView>
  );
}

const line = { flexDirection: 'row', justifyContent: 'space-between' } as const;
const styles = StyleSheet.create({
  shadow: { boxShadow: elevation.card },
  overlay: { borderRadius: radius.card },
  container: { flex: 1, justifyContent: 'space-between' },
  top: line,
  bottom: { ...line, alignItems: 'flex-end' },
  text: { flex: 1, padding: space.m },
  topIcon: { width: size.touch, height: size.touch },
});
