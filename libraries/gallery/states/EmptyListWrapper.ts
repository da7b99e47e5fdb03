import type { EmptyListWrapper } from '../../material-components/src/EmptyListWrapper/EmptyListWrapper.tsx';
import { type States, slow } from '../sample.ts';

export default {
  'With one thing to do': {
    title: '\n\n\n\nNo Venues added so far\n\n\n',
    buttonType: 'contained',
    buttonText: 'New Venue',
    buttonAction: slow,
  },
  'In the middle of a screen': { title: '\n\nNo Students in this Class so far.\n\n', textTitleDisplay: 'titleOnly' },
  'Among other things': { title: 'No classes so far', quiet: true },
} satisfies States<typeof EmptyListWrapper>;
