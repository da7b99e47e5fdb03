import type { DynamicCalendar } from '../../dynamic-calendar/src/DynamicCalendar/DynamicCalendar.tsx';
import { quick, type States } from '../sample.ts';

const event = (id: number, day: number, from: string, to: string, eventTitle: string) => ({
  id,
  eventStarttime: `2026-12-${day}T${from}:00`,
  eventEndtime: `2026-12-${day}T${to}:00`,
  agenda: { eventTitle, eventSubtitle: 'Studio 2', onPressEvent: quick },
});
const items = [
  event(1, 12, '09:00', '10:30', 'Ballet III'),
  event(2, 12, '10:00', '12:00', 'Dress rehearsal'),
  event(3, 18, '18:00', '18:30', 'Costume fitting'),
  event(4, 30, '19:00', '21:30', 'The Snow Queen'),
];

export default {
  'A dot for each event': { _height: 480, items, markingStyle: 'multi-dot', mondayBegin: 'Sunday', navigation: { defDate: '2026-12-12', changeMonths: true } },
  'In French, from Monday on, until the 20th': {
    _height: 400,
    items,
    language: 'French',
    mondayBegin: 'Monday',
    navigation: { defDate: '2026-12-18', minDate: '2026-12-01', maxDate: '2026-12-20' },
  },
} satisfies States<typeof DynamicCalendar>;
