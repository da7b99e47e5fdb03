import type { PropsOf } from '../../../../lib/definition/library.ts';
import { Glyph } from '../../../kit/Glyph.tsx';
import { Press } from '../../../kit/Press.tsx';
import { reach } from '../../../kit/reach.ts';
import { spoken } from '../../../kit/spoken.ts';
import type manifest from './manifest.ts';

export function Icon({ iconName, iconSize = 24, iconColor, onPress }: PropsOf<typeof manifest>) {
  const glyph = <Glyph name={iconName} size={iconSize} color={iconColor} />;
  if (!onPress) return glyph;
  return (
    <Press action={onPress} label={spoken(iconName)} style={reach(iconSize)} inner={{ alignItems: 'center' }}>
      {glyph}
    </Press>
  );
}
