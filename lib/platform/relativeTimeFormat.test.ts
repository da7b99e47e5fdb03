import { de, enUS, fr } from 'date-fns/locale';
import { expect, test } from 'vitest';
import { createRelativeTimeFormat } from './relativeTimeFormat.ts';

test.each([
  ['en', enUS, 'today'],
  ['fr', fr, 'aujourd’hui'],
  ['de', de, 'heute'],
] as const)('says in %s what a browser says', (language, locale, today) => {
  const own = new (createRelativeTimeFormat(locale, today))();
  const known = new Intl.RelativeTimeFormat(language);
  for (const unit of ['minute', 'hours', 'day', 'month', 'year'] as const)
    for (const value of [-3, -1, 1, 5]) expect(own.format(value, unit)).toBe(known.format(value, unit));
  expect(own.format(0, 'day')).toBe(new Intl.RelativeTimeFormat(language, { numeric: 'auto' }).format(0, 'day'));
});
