import type { PropsOf } from '../../../../lib/definition/library.ts';
import { contrast } from '../../../kit/colors.ts';
import { branding, elevation } from '../../../tokens.ts';
import { IconButton } from '../IconButton/IconButton.tsx';
import type manifest from './manifest.ts';

/** The round button over a screen, for what is done there most. */
export const ActionButton = ({ icon = 'add', primaryColor = branding.primary, contrastColor = contrast(primaryColor), action }: PropsOf<typeof manifest>) => (
  <IconButton
    icon={icon}
    color={contrastColor}
    onPress={action}
    style={{ width: 56, height: 56, borderRadius: 28, backgroundColor: primaryColor, boxShadow: elevation.card }}
  />
);
