import type { CardList } from '../../material-components/src/CardList/CardList.tsx';
import { pictures, quick, type States, slow } from '../sample.ts';

const center = { styles: { text: { textAlignment: 'center' } } };
const events = [
  ['The Snow Queen', 'Grand Theatre\n12 Mill Street\nDecember 30, 2026 7:00 PM', pictures.event],
  ['Spring Showcase', 'Studio 2\nMarch 20, 2027 5:30 PM', pictures.sun],
  ['Recital of the Apprentices and the Winter Company', 'To be announced', pictures.velvet],
] as const;
const cards = events.map(([title, body, image], id) => ({
  id,
  onPress: quick,
  media: { enabled: true, image },
  title: { enabled: true, text: title, ...center },
  body: { enabled: true, text: body, ...center },
}));

export default {
  'Events, one below the other': { items: cards.slice(0, 2) },
  'In two columns, with icons and buttons': {
    items: cards.map(card => ({
      ...card,
      body: undefined,
      icon1: { enabled: true, iconType: 'toggle', activeIcon: 'favorite', inactiveIcon: 'favorite-border' },
      button1: { enabled: true, text: 'Open', onPress: slow },
    })),
    columnCount: 2,
    cardStyles: { border: true, shadow: false, rounding: 4 },
  },
  Empty: { items: [], listEmptyState: { title: 'No Events at this time', textTitleDisplay: 'titleOnly' } },
} satisfies States<typeof CardList>;
