import { appBar, close, lightBar } from '../../builders/bars.ts';
import { centred, section } from '../../builders/objects.ts';
import type { Piece, Pieces } from '../../builders/pieces.ts';
import { player } from '../../builders/player.ts';
import { screen } from '../../builders/screen.ts';
import { given, type Phrase, type RecordOf } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';
import { withDanceName } from './entry-name.ts';

interface Differences {
  readonly heading: Pieces;
  readonly keepPlaying: boolean;
  readonly bottom?: Piece;
}
const musicPlayer = (key: ScreenKey, dance: RecordOf<'Dances'>, { heading, keepPlaying, bottom }: Differences) =>
  screen(key, () => ({
    top: appBar('Dance Music', close, undefined, lightBar),
    body: [heading, player(dance, keepPlaying)],
    bottom,
  }));

const [entry, dance] = [given('ShowOrderEntries'), given('Dances')];
const title = (text: Phrase) => centred(text, { fontWeight: '700' });
const rights = section({ backgroundColor: '@background' }, { padding: 16 }, centred('We do not own the rights to this music.', { fontSize: 14 }));

export const musicPlayers = [
  musicPlayer('danceMusic', entry.Dance, { heading: withDanceName(entry, title), keepPlaying: true, bottom: rights }),
  musicPlayer('eventMusicDetails', dance, { heading: title(dance.NameOfDance), keepPlaying: false }),
];
