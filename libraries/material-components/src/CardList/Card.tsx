import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionTouch } from '../../../kit/ActionTouch.tsx';
import { Picture } from '../../../kit/Picture.tsx';
import { Text } from '../../../kit/Text.tsx';
import { branding, elevation, radius, shade, size, space } from '../../../tokens.ts';
import { Button } from '../Button/Button.tsx';
import { IconButton } from '../IconButton/IconButton.tsx';
import type { CardListProps } from './CardList.tsx';

type Item = NonNullable<CardListProps['items']>[number];
interface Props {
  readonly item: Item;
  readonly look?: CardListProps['cardStyles'];
  /** Beside another one. */
  readonly small?: boolean;
}

const shapes = { landscape: 16 / 9, portrait: 2 / 3, square: 1 };

/** A thing of its own on its own sheet. Its icons and buttons stand under what the card's own press covers. */
export const Card = memo(function Card({ item, look = {}, small }: Props) {
  const { media, title, subtitle, body, icon1, icon2, button1, button2 } = item;
  const { background = true, backgroundColor = '#fff', border, borderColor = shade.line, borderSize = 1, rounding = radius.card, shadow = true } = look;
  const picture = media?.enabled && <Picture source={media.image} style={{ width: '100%', aspectRatio: shapes[media.shape!] ?? shapes.landscape }} />;
  const sheet = [
    styles.card,
    background && { backgroundColor },
    border && { borderWidth: borderSize, borderColor },
    { borderRadius: rounding, boxShadow: shadow ? elevation.card : undefined },
  ];
  const icons = [icon1, icon2].filter(icon => icon?.enabled);
  const buttons = [button1, button2].filter(button => button?.enabled);
  return (
    <View style={sheet}>
      <ActionTouch action={item.onPress}>
        {media?.position !== 'bottom' && picture}
        <View style={styles.texts}>
          {title?.enabled && (
            <Text kind={small ? 'section' : 'headline'} style={title.styles?.text}>
              {title.text}
            </Text>
          )}
          {subtitle?.enabled && (
            <Text kind="label" color={shade.quiet}>
              {subtitle.text}
            </Text>
          )}
          {body?.enabled && (
            <Text kind="label" style={[{ lineHeight: 20 }, body.styles?.text]}>
              {body.text}
            </Text>
          )}
        </View>
        {media?.position === 'bottom' && picture}
      </ActionTouch>
      {icons.length + buttons.length > 0 && (
        <View style={styles.foot}>
          {buttons.map((button, i) => (
            <CardButton key={i} {...button} />
          ))}
          <View style={{ flex: 1 }} />
          {icons.map((icon, i) => (
            <IconButton key={i} {...icon} of={title?.text} style={styles.icon} />
          ))}
        </View>
      )}
    </View>
  );
});

const CardButton = ({ text, onPress, background, backgroundColor, border, borderColor, borderSize, rounding }: NonNullable<Item['button1']>) => (
  <Button
    type={background ? 'contained' : border ? 'outlined' : 'text'}
    sizing="small"
    shadow={false}
    text={text}
    action={onPress}
    primaryColor={(background && backgroundColor) || (border && borderColor) || branding.primary}
    border={border ? { borderColor, borderWidth: borderSize } : undefined}
    borderRadius={rounding}
  />
);

const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  texts: { gap: space.xs, padding: space.l },
  foot: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.s, paddingBottom: space.s },
  icon: { width: size.touch, height: size.touch },
});
