import type { PropsOf } from '../../../../lib/definition/library.ts';
import { Glyph } from '../../../kit/Glyph.tsx';
import { spoken } from '../../../kit/spoken.ts';
import { Touch } from '../../../kit/Touch.tsx';
import { touchable } from '../../../kit/touchable.ts';
import { useToggle } from '../../../kit/useToggle.ts';
import type manifest from './manifest.ts';

type Props = PropsOf<typeof manifest>;

export function IconToggle({ activeIcon = 'check-box', inactiveIcon = 'check-box-outline-blank', toggleSize = 24, label, ...props }: Props) {
  const { on, flip } = useToggle(props);
  return (
    <Touch role="checkbox" label={label || spoken(activeIcon)} checked={on} onPress={flip} style={[touchable(toggleSize), { alignItems: 'center' }]}>
      <Glyph name={on ? activeIcon : inactiveIcon} size={toggleSize} color={on ? props.activeColor : props.inactiveColor} />
    </Touch>
  );
}
