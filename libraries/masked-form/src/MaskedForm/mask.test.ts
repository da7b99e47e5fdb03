import { expect, test } from 'vitest';
import { caretIn, clean, formatText, isFull, map } from './mask.ts';

test.each([
  ['us_phone', '5551234567', '(555) 123-4567', true],
  ['us_phone', '555', '(555', false],
  ['us_phone', '5551', '(555) 1', false],
  ['us_phone', '(012) 345-678', '(012) 345-678', false],
  ['us_zipcode', '12345678', '12345', true],
  ['ca_zipcode', 'a1b2c3', 'A1B 2C3', true],
  ['gb_zipcode', 'm11ae', 'M1 1AE', true],
  ['gb_zipcode', 'ec1a 1bb', 'EC1A 1BB', true],
  ['gb_zipcode', 'ec1a', 'EC1A', false],
  ['', 'anything', '', true],
])('%s: "%s" shows "%s"', (code, typed, shown, full) => {
  const mask = map(code);
  expect([formatText(typed, mask), isFull(shown, mask)]).toEqual([shown, full]);
});

test('a mask of its own has signs, but no letters', () => {
  const mask = map('custom', 'AB##-##', 'numbers');
  expect([mask.value, formatText('12345', mask), clean('12-34', mask)]).toEqual(['##-##', '12-34', '1234']);
  const inBrackets = map('custom', '(##)', 'numbers');
  expect(['(1', '(12'].map(text => isFull(text, inBrackets))).toEqual([false, true]);
  expect(() => map('mars_zipcode')).toThrow('Unknown format code: mars_zipcode');
  expect(() => map('custom', '##', 'letters')).toThrow('Unknown input type: letters');
});

test.each([
  ['(5559) 123-4567', 5, 7],
  ['(55) 123-4567', 3, 3],
  ['(555)123-4567', 5, 4],
  ['(555) 123-45678', 15, 14],
])('after a change of "%s" at %i the caret stays with what it stood behind', (typed, at, place) => {
  const mask = map('us_phone');
  expect(caretIn(formatText(typed, mask), typed.slice(0, at), mask)).toBe(place);
});
