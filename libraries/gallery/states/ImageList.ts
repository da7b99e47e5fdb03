import type { ImageList } from '../../material-components/src/ImageList/ImageList.tsx';
import { fabrics, pictures, quick, type States, slow } from '../sample.ts';

const names = ['Velvet', 'Satin', 'Tulle', 'Chiffon', 'Gold', 'Black', 'Sun'];
const cells = fabrics.map((image, id) => ({
  id,
  image,
  onPress: quick,
  title: { enabled: true, text: names[id], subtitle: 'Second act', subtitlePosition: 'below' as const },
}));

export default {
  'Squares with their names': { items: cells.slice(0, 4), columnCount: 2, searchBar: { enabled: true } },
  'High, with a gradient and an icon': {
    items: cells.slice(4).map(({ title, ...cell }) => ({
      ...cell,
      title: { ...title, backgroundEffect: 'gradient' },
      imageStyles: { shape: 'portrait', rounding: 10, shadow: true },
      iconButton: { enabled: true, icon: 'edit', color: '#fff', onPress: slow },
    })),
    columnCount: 3,
  },
  'Wide, with words at the top and a toggle beside them': {
    items: [
      {
        id: 1,
        image: pictures.event,
        title: { enabled: true, text: 'The Snow Queen', textPosition: 'top' },
        imageStyles: { shape: 'landscape' },
        iconButton: {
          enabled: true,
          icon: 'star',
          iconType: 'toggle',
          activeIcon: 'star',
          inactiveIcon: 'star-border',
          activeColor: '#fff',
          inactiveColor: '#fff',
        },
      },
    ],
  },
  Loading: {},
  Empty: { items: [], listEmptyState: { title: 'No Pictures yet' } },
} satisfies States<typeof ImageList>;
