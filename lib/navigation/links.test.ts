import { expect, test } from 'vitest';
import { parseURL } from './links.ts';

test.each([
  [
    `app://x/open?screen=S1&prevScreen=S0&params=${encodeURIComponent('{"id": 12, "on": true}')}`,
    { screen: 'S1', prevScreen: 'S0', params: { id: '12', on: 'true' } },
  ],
  ['https://x.example/app/?screen=S1&params=nonsense', { screen: 'S1', params: {} }],
  ['https://x.example/word', { word: '' }],
  ['https://x.example/?a=b+c', { a: 'b c' }],
])('the link %s says %j', (url, said) => expect(parseURL(url)).toEqual(said));
