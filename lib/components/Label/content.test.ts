import { expect, test } from 'vitest';
import type { Context } from '../../bindings/context.ts';
import { getText } from './content.ts';

const patience = 'Please be patient, this process may take several seconds before completed.';

test.each([
  [patience, 10, 'Please be...'],
  [patience, patience.length, patience],
  ['Bravo 👏👏👏', 7, 'Bravo...'],
  [patience, 0, patience],
  [patience, null, patience],
  [0, 10, '0'],
  [1.5, undefined, '1.5'],
  [false, undefined, ''],
  [undefined, undefined, ''],
])('%j, at most %s long, shows as "%s"', (content, maxLength, text) =>
  expect(getText({ id: 'label', type: 'label', attributes: { text: content, maxLength } }, {} as Context)).toBe(text),
);
