import { expect, test } from 'vitest';
import { contrastOf } from '../lib/definition/colors.ts';
import { branding as b, shade, state } from './tokens.ts';

const white = '#FFFFFF';

test.each([
  ['text on background', b.text, b.background],
  ['primary on background', b.primary, b.background],
  ['primaryDark on background', b.primaryDark, b.background],
  ['secondary on background', b.secondary, b.background],
  ['white on primary', white, b.primary],
  ['white on the lightest fold of the curtain', white, '#85335F'],
  ['white on secondary', white, b.secondary],
  ['background on primaryLight', b.background, b.primaryLight],
  ['background on text', b.background, b.text],
  ['caption on background', shade.quiet, b.background],
  ['grey caption of a screen on background', '#757575', b.background],
  ['text on tile', b.text, shade.wash],
  ['icon on tile', b.primary, shade.wash, 3],
  ['text on lamp', b.text, shade.lamp],
  ['border of a field', shade.edge, b.background, 3],
  ['white on danger', white, state.danger],
  ['background on the red of the welcome screen', b.background, '#EB0606'],
])('%s can be read', (_, front, back, least = 4.5) => expect(contrastOf(front, back)).toBeGreaterThanOrEqual(least));
