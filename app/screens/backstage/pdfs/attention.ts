import type { Color } from '../../../builders/colors.ts';

/** For advice that is easily overlooked. Dark enough to read. */
export const attention: Color = '#B34700';
