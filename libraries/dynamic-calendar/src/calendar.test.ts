import { expect, test } from 'vitest';
import { formatDate, parseDay, weeksOf } from './dates.ts';
import { packEvents } from './EventCalendar/packEvents.ts';
import { splitEvent } from './events.ts';
import { dayTitle, getLocale } from './locales.ts';

const may = (day: number, hour: number, minute = 0) => new Date(2026, 4, day, hour, minute);

test('a date is written where the device is, with leading zeros', () => {
  const date = new Date(2026, 2, 7, 9, 5);
  expect([formatDate(date), formatDate(date, true), parseDay('2026-02-30'), parseDay()]).toEqual(['2026-03-07', '2026-03-07 09:05', undefined, undefined]);
  const evening = may(3, 23, 30);
  expect(parseDay(evening.toISOString())).toEqual(evening);
});

test.each([
  ['over three days', may(3, 22), may(5, 2), ['03 22:00-23:59', '04 00:00-23:59', '05 00:00-02:00']],
  ['until midnight', may(3, 10), may(4, 0), ['03 10:00-23:59']],
  ['from the last minute of a day', may(3, 23, 59), may(4, 1), ['04 00:00-01:00']],
  ['within a minute', may(3, 10), may(3, 10), []],
  ['until a mistyped year', may(30, 22), new Date(9202, 4, 31), ['30 22:00-23:59', '31 00:00-23:59']],
  ['since a mistyped year', new Date(1202, 4, 1), may(1, 9), ['01 00:00-09:00']],
  ['without an end', may(3, 19), undefined, ['03 19:00-20:00']],
  ['without a start', undefined, may(3, 10), []],
])('an event %s', (_, start, end, pieces) => {
  expect(splitEvent(may(1, 0), start, end).map(([from, to]) => `${from.slice(8)}-${to.slice(11)}`)).toEqual(pieces);
});

test('events that meet stand side by side, each as high as it is long', () => {
  const event = (id: number, from: string, to: string) => ({ id, start: `2026-05-03 ${from}`, end: `2026-05-03 ${to}` });
  const packed = packEvents([event(0, '09:00', '10:30'), event(1, '10:00', '11:00'), event(2, '10:30', '11:30'), event(3, '12:00', '12:15')]);
  expect(packed.map(({ event: { id }, top, height, left, width }) => [id, top, height, left, width])).toEqual([
    [0, 900, 150, 0, 0.5],
    [2, 1050, 100, 0, 0.5],
    [1, 1000, 100, 0.5, 0.5],
    [3, 1200, 25, 0, 1],
  ]);
});

test('a month has whole weeks, from the weekday that is wanted', () => {
  const days = (first: 0 | 1) => weeksOf(new Date(2026, 1, 1), first).map(week => `${formatDate(week[0]!)} ${formatDate(week[6]!)}`);
  expect(days(0)).toEqual(['2026-02-01 2026-02-07', '2026-02-08 2026-02-14', '2026-02-15 2026-02-21', '2026-02-22 2026-02-28']);
  expect([days(1)[0], days(1).at(-1)]).toEqual(['2026-01-26 2026-02-01', '2026-02-23 2026-03-01']);
});

test('names follow the language, English when it is not known', () => {
  expect([dayTitle('2026-03-05', 'English'), dayTitle('2026-03-05', 'Japanese'), dayTitle('2026-03-05', 'Klingon')]).toEqual([
    '05 March 2026',
    '2026 3月 05',
    '05 March 2026',
  ]);
  expect([getLocale('Polish').monthNames[0], getLocale('Chinese').dayNamesShort[0]]).toEqual(['styczeń', '日']);
});
