import { expect, test } from 'vitest';
import { textOf } from './content.ts';

const patience = 'Please be patient, this process may take several seconds before completed.';

test.each([
  [patience, 10, 'Please be...'],
  [patience, patience.length, patience],
  [patience, 0, patience],
  [patience, null, patience],
  [0, 10, '0'],
  [1.5, undefined, '1.5'],
  [false, undefined, ''],
  [undefined, undefined, ''],
])('%j, at most %s long, shows as "%s"', (content, maxLength, text) => expect(textOf(content, maxLength)).toBe(text));
