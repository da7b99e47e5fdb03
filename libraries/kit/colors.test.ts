import { expect, test } from 'vitest';
import { branding } from '../tokens.ts';
import { contrast, translucent } from './colors.ts';

test.each([
  ['rgba(117, 117, 117, 1)', 'rgba(117, 117, 117, 0.5)', '#fff'],
  ['#fff', 'rgba(255, 255, 255, 0.5)', branding.text],
  ['#6B1F47', 'rgba(107, 31, 71, 0.5)', '#fff'],
  ['#ffffffb3', 'rgba(255, 255, 255, 0.5)', branding.text],
])('%s: at half its strength, and with text on it', (color, half, text) => expect([translucent(color, 0.5), contrast(color)]).toEqual([half, text]));
