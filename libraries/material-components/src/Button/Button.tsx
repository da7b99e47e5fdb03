import type { PropsOf } from '../../../../lib/definition/library.ts';
import { ActionTouch } from '../../../kit/ActionTouch.tsx';
import { contrast } from '../../../kit/colors.ts';
import { Glyph } from '../../../kit/Glyph.tsx';
import { given } from '../../../kit/given.ts';
import { Text } from '../../../kit/Text.tsx';
import { branding, elevation, radius, size, space } from '../../../tokens.ts';
import type manifest from './manifest.ts';

type Props = Omit<PropsOf<typeof manifest>, 'action'> & { readonly action?: (() => unknown) | null };

/** Filled for the step forward, outlined or plain for the others. The first alternative look that is enabled replaces what it sets. */
export function Button({ additionalState1, additionalState2, ...own }: Props) {
  const state = [additionalState1, additionalState2].find(look => look?.enabled);
  const { text = '', type = 'contained', upperCase = true, icon, action, ...look }: Props = { ...own, ...given(state) };
  const { primaryColor = branding.primary, contrastColor = contrast(primaryColor), borderRadius = radius.control, border } = look;
  const { shadow = true, advancedShadow: custom, buttonOpacity = 100, sizing, hover, styles } = look;
  const filled = type === 'contained';
  const color = filled ? contrastColor : primaryColor;
  const box = {
    minHeight: sizing === 'small' ? size.touch : size.control,
    opacity: buttonOpacity / 100,
    borderRadius,
    borderWidth: 1,
    borderColor: type === 'text' ? 'transparent' : primaryColor,
    ...(type !== 'text' && given(border)),
  };
  const raised = custom?.enabled ? `${custom.x ?? 0}px ${custom.y ?? 0}px ${custom.size ?? 0}px ${custom.color}` : shadow ? elevation.button : undefined;
  return (
    <ActionTouch
      action={action}
      spinner={color}
      hover={hover}
      style={[box, filled && { backgroundColor: primaryColor, boxShadow: raised }]}
      inner={{ flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.l, paddingVertical: space.s }}
    >
      <Glyph name={icon} size={20} color={color} />
      <Text kind="button" color={color} center style={[{ flexShrink: 1 }, styles?.text]}>
        {upperCase ? text.toUpperCase() : text}
      </Text>
    </ActionTouch>
  );
}
