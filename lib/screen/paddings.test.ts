import { expect, test } from 'vitest';
import { getPaddings } from './paddings.ts';

test.each([
  ['a phone with a notch', { top: 44, bottom: 34 }, false, { paddingTop: 24 }, 34, 54],
  ['an old phone', { top: 20, bottom: 0 }, false, { paddingTop: 0 }, 0, 20],
  ['a page in a browser', { top: 0, bottom: 0 }, true, { paddingTop: 0, marginTop: -20 }, 0, 20],
  ['a page in a frame', { top: 0, bottom: 0 }, false, { paddingTop: 0 }, 0, 20],
  ['an iPhone that installed the page', { top: 20, bottom: 34 }, true, { paddingTop: 0 }, 64, 54],
])('the layers of a screen on %s', (device, guides, isMobileWeb, start, fixed, content) => {
  expect(getPaddings(guides, isMobileWeb, device.includes('iPhone'))).toEqual({
    fixed: { ...start, paddingBottom: fixed },
    content: { ...start, paddingBottom: content },
  });
});
