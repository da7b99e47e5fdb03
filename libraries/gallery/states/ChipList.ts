import type { ChipList } from '../../material-components/src/ChipList/ChipList.tsx';
import { type States, slow } from '../sample.ts';

export default {
  Styles: { items: ['Ballet', 'Hip Hop', 'Contemporary', 'Tap'].map((text, id) => ({ id, text, icon: id ? undefined : 'star', onPress: slow })) },
} satisfies States<typeof ChipList>;
