import { expect, test } from 'vitest';
import { starIcon } from './starIcon.ts';

const hearts = { setIcon: 'favorite', unsetIcon: 'favorite-border' };

test.each([
  [0, { iconType: 'star' }, '-----'],
  [2.2, { iconType: 'star' }, '**½--'],
  [2.5, { iconType: 'star', ...hearts }, '**½--'],
  [2.51, {}, '***--'],
  [2.5, hearts, '♥♥♥♡♡'],
  [2.4, hearts, '♥♥♡♡♡'],
])('%d stars', (rating, look, row) => {
  const letters: { [icon: string]: string } = { star: '*', 'star-half': '½', 'star-border': '-', favorite: '♥', 'favorite-border': '♡' };
  expect([0, 1, 2, 3, 4].map(i => letters[starIcon(rating - i, look).icon]).join('')).toBe(row);
});
