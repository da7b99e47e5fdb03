import { channelsOf, contrastOf } from '../../lib/definition/colors.ts';
import { branding } from '../tokens.ts';

/** The text colour for a surface: white, or ink where white would be too weak. */
export const contrast = (surface: string) => (contrastOf('#fff', surface) < 4.5 ? branding.text : '#fff');

/** A colour with another opacity. */
export const translucent = (color: string, alpha: number) => `rgba(${channelsOf(color)?.join(', ')}, ${alpha})`;
