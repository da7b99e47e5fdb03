import { expect, test } from 'vitest';
import { splitTitle } from './splitTitle.ts';

test.each([
  ['Winter Apprentices 26', ['Winter ', 'Apprentices 26']],
  ['Apprentices', ['', 'Apprentices']],
  ['Snow Queen', ['Snow Queen']],
])('"%s" in lines of 10', (title, lines) => expect(splitTitle(title, 10)).toEqual(lines));
