import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionTouch } from '../../../kit/ActionTouch.tsx';
import { Glyph } from '../../../kit/Glyph.tsx';
import { Picture } from '../../../kit/Picture.tsx';
import { spoken } from '../../../kit/spoken.ts';
import { Text } from '../../../kit/Text.tsx';
import { radius, shade, size, space } from '../../../tokens.ts';
import { IconButton } from '../IconButton/IconButton.tsx';
import type { SimpleListProps } from './SimpleList.tsx';

export type Item = NonNullable<SimpleListProps['items']>[number];
interface Props extends Pick<SimpleListProps, 'dividerType' | 'dividerColor'> {
  readonly item: Item;
}

const PICTURE = 40;
/** A finger's room reaches beyond the picture on either side. */
const BESIDE = (size.touch - PICTURE) / 2;

/** One record. What has a press of its own stands beside the row's, not in it: a button can't hold another one. */
export const Row = memo(function Row({ item, dividerType = 'inset', dividerColor = shade.line }: Props) {
  const { firstLine, secondLine, leftSection, rightSection: right } = item;
  const name = firstLine?.text ?? '';
  const left = leftSection?.enabled ? <LeftSection {...leftSection} /> : null;
  const leftAction = left && leftSection?.onPress;
  const decorates = right?.enabled && right.iconType !== 'toggle' && !right.onPress;
  return (
    <View style={styles.row}>
      {leftAction && (
        <ActionTouch
          action={leftAction}
          label={spoken(leftSection.type === 'icon' ? leftSection.icon : 'photo', { label: leftSection.label, of: name })}
          style={{ marginLeft: space.l - BESIDE }}
          inner={{ alignItems: 'center' }}
        >
          {left}
        </ActionTouch>
      )}
      <ActionTouch action={item.onPress} style={styles.main} inner={[styles.line, { paddingLeft: leftAction ? space.m - BESIDE : space.l }]}>
        {!leftAction && left}
        <View style={styles.texts}>
          <Text numberOfLines={firstLine?.titleLineNum ?? 1} style={firstLine?.styles?.text}>
            {name}
          </Text>
          {secondLine?.enabled && secondLine.text?.trim() && (
            <Text kind="caption" color={shade.quiet} numberOfLines={secondLine.subtitleLineNum ?? 1}>
              {secondLine.text}
            </Text>
          )}
        </View>
        {decorates && <Glyph name={right.icon} color={right.iconColor} />}
      </ActionTouch>
      {right?.enabled && !decorates && <IconButton {...right} color={right.iconColor} of={name} style={styles.right} />}
      {dividerType !== 'none' && (
        <View style={[styles.divider, { left: dividerType === 'full' ? 0 : left ? space.l + PICTURE + space.m : space.l, backgroundColor: dividerColor }]} />
      )}
    </View>
  );
});

function LeftSection({ type, image, icon, iconColor }: NonNullable<Item['leftSection']>) {
  if (type === 'icon') {
    return (
      <View style={[styles.picture, { alignItems: 'center', justifyContent: 'center' }]}>
        <Glyph name={icon} color={iconColor} />
      </View>
    );
  }
  return <Picture source={image} room={[PICTURE, PICTURE]} style={[styles.picture, { borderRadius: type === 'image' ? radius.control : PICTURE / 2 }]} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.m, paddingRight: space.l },
  main: { flex: 1, minHeight: 60 },
  picture: { width: PICTURE, height: PICTURE },
  texts: { flex: 1, gap: 2, paddingVertical: space.s },
  right: { width: 56 },
  // It starts under the text, so that the pictures form a column of their own.
  divider: { position: 'absolute', bottom: 0, right: 0, height: 1 },
});
