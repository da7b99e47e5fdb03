import type { PropsOf } from '../../../../lib/definition/library.ts';
import { Glyph } from '../../../kit/Glyph.tsx';
import { Press } from '../../../kit/Press.tsx';
import { spoken } from '../../../kit/spoken.ts';
import { touchable } from '../../../kit/touchable.ts';
import type manifest from './manifest.ts';

export function Icon({ iconName, iconSize = 24, iconColor, label, onPress, deliberate }: PropsOf<typeof manifest>) {
  const glyph = <Glyph name={iconName} size={iconSize} color={iconColor} />;
  if (!onPress) return glyph;
  return (
    <Press action={onPress} deliberate={deliberate} label={spoken(iconName, { label })} style={touchable(iconSize)} inner={{ alignItems: 'center' }}>
      {glyph}
    </Press>
  );
}
