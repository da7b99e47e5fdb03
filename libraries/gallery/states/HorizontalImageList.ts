import type { HorizontalImageList } from '../../material-components/src/HorizontalImageList/HorizontalImageList.tsx';
import { fabrics, person, type States, slow } from '../sample.ts';

export default {
  'A row that scrolls': {
    shadow: true,
    items: fabrics.map((image, id) => ({
      id,
      image,
      title: { enabled: true, text: person(id), subtitle: 'Apprentice' },
      topIcon: { enabled: true, icon: 'favorite-border', color: '#fff', onPress: slow },
    })),
  },
} satisfies States<typeof HorizontalImageList>;
