import { StyleSheet, View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { ActionTouch } from '../../../kit/ActionTouch.tsx';
import { Glyph } from '../../../kit/Glyph.tsx';
import { useChanges } from '../../../kit/useChanges.ts';
import { size } from '../../../tokens.ts';
import type manifest from './manifest.ts';
import { starIcon } from './starIcon.ts';

export function StarRating({ rating, editable = false, ratingEditable, numberOfStars = 5, starSize = 24, action, ...look }: PropsOf<typeof manifest>) {
  const { shown, change } = useChanges(getRating(editable ? ratingEditable : rating));
  const handleChange = (stars: number) => {
    if (!editable || !ratingEditable) return action?.(stars);
    // A rating takes the next tap at once, also while it saves this one.
    change(stars, () => ratingEditable.onChange(stars));
    action?.(stars);
  };
  const pressable = editable || action;
  return (
    <View role={pressable ? 'group' : 'img'} aria-label={`${shown} of ${numberOfStars} stars`} style={{ flexDirection: 'row', justifyContent: 'space-around' }}>
      {Array.from({ length: numberOfStars }, (_, i) => {
        const { icon, set } = starIcon(shown - i, look);
        const glyph = <Glyph key={i} name={icon} size={starSize} color={set ? look.activeColor : look.inactiveColor} />;
        if (!pressable) return glyph;
        return (
          <ActionTouch key={i} label={i ? `${i + 1} stars` : '1 star'} action={() => handleChange(i + 1)} style={styles.star} inner={{ alignItems: 'center' }}>
            {glyph}
          </ActionTouch>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  // Together they fill the row, so that no tap falls between two of them.
  star: { flexGrow: 1, flexShrink: 1, flexBasis: size.touch, minWidth: 0 },
});

/** A number, or a record that holds it. */
const getRating = (stored: unknown): number => (typeof stored === 'object' ? ((stored as { value?: number } | null)?.value ?? 0) : Number(stored ?? 0));
