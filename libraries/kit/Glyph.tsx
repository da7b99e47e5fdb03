import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { IconName } from '../icons.ts';
import { branding } from '../tokens.ts';

/** An icon by itself says nothing aloud: what it belongs to has the label. */
export const Glyph = ({ name, size = 24, color = branding.primary }: { readonly name?: string | null; readonly size?: number; readonly color?: string }) =>
  name ? <MaterialIcons aria-hidden name={name as IconName} size={size} color={color} /> : null;
