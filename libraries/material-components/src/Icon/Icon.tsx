import type { PropsOf } from '../../../../lib/definition/library.ts';
import { ActionTouch } from '../../../kit/ActionTouch.tsx';
import { Glyph } from '../../../kit/Glyph.tsx';
import { spoken } from '../../../kit/spoken.ts';
import { touchable } from '../../../kit/touchable.ts';
import type manifest from './manifest.ts';

export function Icon({ iconName, iconSize = 24, iconColor, label, onPress }: PropsOf<typeof manifest>) {
  const glyph = <Glyph name={iconName} size={iconSize} color={iconColor} />;
  if (!onPress) return glyph;
  return (
    <ActionTouch action={onPress} label={spoken(iconName, { label })} style={touchable(iconSize)} inner={{ alignItems: 'center' }}>
      {glyph}
    </ActionTouch>
  );
}
