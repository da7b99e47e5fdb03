import type { SimpleList } from '../../material-components/src/SimpleList/SimpleList.tsx';
import { fabrics, failing, person, quick, type States, slow } from '../sample.ts';

const people = (count: number) =>
  Array.from({ length: count }, (_, i) => ({
    id: i,
    onPress: quick,
    firstLine: { text: person(i) },
    leftSection: { enabled: true, type: 'avatar' as const, image: fabrics[i % fabrics.length] },
    rightSection: { enabled: true, icon: 'edit', onPress: slow },
  }));
const props = [
  ['Silver crown', 'Snow Queen, second act. Stage left, on the small table.'],
  ['Lantern', 'Needs a new battery.'],
  ['A sledge for two, with bells, and the long rope that the reindeer pull it by', ''],
];

export default {
  'People, with a search': {
    items: people(8),
    listHeader: { enabled: true, header: 'All Students' },
    searchBar: { enabled: true, placeholderText: 'Search student...' },
  },
  'Two lines, icons, and a way on': {
    items: props.map(([text = '', second = ''], i) => ({
      id: i,
      onPress: slow,
      firstLine: { text, titleLineNum: 2 },
      secondLine: { enabled: true, text: second, subtitleLineNum: 2 },
      leftSection: { enabled: true, type: 'icon', icon: 'beach-access' },
      rightSection: { enabled: true, icon: 'keyboard-arrow-right' },
    })),
  },
  'Toggles, the second of which fails': {
    items: people(3).map(({ onPress: _, ...row }, i) => ({
      ...row,
      rightSection: { enabled: true, iconType: 'toggle', activeActions: i === 1 ? failing : slow },
    })),
  },
  'On a card, with lines from edge to edge': {
    items: people(2),
    dividerType: 'full',
    background: { enabled: true, border: true, shadow: true, rounding: 10 },
  },
  'Empty, with one thing to do': {
    items: [],
    listEmptyState: { title: '\n\n\n\nNo Venues added so far\n\n\n', buttonType: 'contained', buttonText: 'New Venue', buttonAction: slow },
  },
  'Empty, in the middle of a screen': { items: [], listEmptyState: { title: '\n\nNo Students in this Class so far.\n\n', textTitleDisplay: 'titleOnly' } },
  Loading: { listHeader: { enabled: true, header: 'All Students' }, searchBar: { enabled: true, placeholderText: 'Search student...' } },
  'Could not be loaded': { _paging: { loading: false, failed: true, ended: false, loadMore: () => {}, retry: () => {} } },
  'More is on its way': { items: people(2), _paging: { loading: true, failed: false, ended: false, loadMore: () => {}, retry: () => {} } },
  'A thousand rows': { items: people(1000), searchBar: { enabled: true, customStyles: 'simple' } },
} satisfies States<typeof SimpleList>;
