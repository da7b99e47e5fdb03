import { LinearGradient } from 'expo-linear-gradient';
import { memo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionTouch } from '../../../kit/ActionTouch.tsx';
import { Picture } from '../../../kit/Picture.tsx';
import { Text } from '../../../kit/Text.tsx';
import { IconButton } from '../IconButton/IconButton.tsx';
import type { ImageListProps } from './ImageList.tsx';

type Item = NonNullable<ImageListProps['items']>[number];

const shapes = { square: 1, portrait: 3 / 2, landscape: 2 / 3 };
const clear = '#FFFFFF00';
const dark = ['rgba(0,0,0,.8)', 'rgba(0,0,0,.25)', clear] as const;

export const Cell = memo(function Cell({ item, width }: { readonly item: Item; readonly width: number }) {
  const { image, title, imageStyles: { rounding = 0, shape = 'square', shadow } = {}, iconButton: icon } = item;
  const height = Math.round(width * (shapes[shape] ?? shapes.square));
  // A cell that shrinks keeps the picture it has.
  const largest = useRef(0);
  largest.current = Math.max(largest.current, height);

  const atTop = title?.textPosition === 'top';
  const iconAtTop = icon?.position !== 'bottom';
  const beside = icon?.enabled && icon.icon && iconAtTop === atTop;
  const corner = atTop
    ? { borderTopLeftRadius: rounding, borderTopRightRadius: rounding }
    : { borderBottomLeftRadius: rounding, borderBottomRightRadius: rounding };
  return (
    <View style={{ height }}>
      <ActionTouch action={item.onPress} label={title?.text} spinner="#fff" style={StyleSheet.absoluteFill}>
        <View style={[StyleSheet.absoluteFill, shadow && { borderRadius: rounding, boxShadow: '1px 1px 3px rgba(0, 0, 0, 0.15)' }]}>
          <Picture
            source={image}
            room={[largest.current, largest.current]}
            style={{ flex: 1, borderRadius: rounding, backgroundColor: image ? undefined : '#ccc' }}
          />
        </View>
        {title?.enabled && title.backgroundEffect === 'gradient' && (
          <LinearGradient colors={atTop ? dark : [dark[2], dark[1], dark[0]]} style={[StyleSheet.absoluteFill, { borderRadius: rounding }]} />
        )}
        {title?.enabled && (title.text || title.subtitle) && (
          <View style={[styles.bar, atTop ? { top: 0 } : { bottom: 0 }, corner, { backgroundColor: ground(title) }, beside && styles.beside]}>
            {title.subtitlePosition === 'above' && <Subtitle {...title} />}
            <Text kind="caption" color={title.textColor ?? '#fff'} numberOfLines={1} style={title.styles?.text}>
              {title.text}
            </Text>
            {title.subtitlePosition === 'below' && <Subtitle {...title} />}
          </View>
        )}
      </ActionTouch>
      {icon?.enabled && icon.icon && (
        <IconButton {...icon} of={title?.text} style={[styles.icon, iconAtTop ? { top: 3, right: 3 } : { bottom: 2, right: 2 }]} />
      )}
    </View>
  );
});

type Title = NonNullable<Item['title']>;
const ground = ({ backgroundEffect = 'solid', backgroundColor = 'rgba(0, 0, 0, 0.6)' }: Title) =>
  backgroundEffect === 'solid' ? backgroundColor : 'transparent';

const Subtitle = ({ subtitle, textColor = '#fff', styles: own }: Title) =>
  subtitle ? (
    <Text kind="caption" color={textColor} numberOfLines={1} style={own?.subtitle ?? { fontSize: 10 }}>
      {subtitle}
    </Text>
  ) : null;

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 0, right: 0, paddingLeft: 16, paddingRight: 12, paddingVertical: 10 },
  beside: { height: 48, paddingRight: 48, paddingVertical: 0, justifyContent: 'center' },
  icon: { position: 'absolute', width: 48, height: 48 },
});
