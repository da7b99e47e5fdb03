import { appBar, close, lightBar } from '../../builders/bars.ts';
import { centred, section } from '../../builders/objects.ts';
import type { Piece } from '../../builders/pieces.ts';
import { player } from '../../builders/player.ts';
import { screen } from '../../builders/screen.ts';
import { given, type Phrase, type RecordOf } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

interface Differences {
  readonly heading: Phrase;
  readonly keepPlaying: boolean;
  readonly bottom?: Piece;
}
const musicPlayer = (key: ScreenKey, dance: RecordOf<'Dances'>, { heading, keepPlaying, bottom }: Differences) =>
  screen(key, () => ({
    top: appBar('Dance Music', close, undefined, lightBar),
    body: [centred(heading, { fontWeight: '700' }), player(dance, keepPlaying)],
    bottom,
  }));

const [entry, dance] = [given('ShowOrderEntries'), given('Dances')];
const rights = section({ backgroundColor: '@background' }, { padding: 16 }, centred('We do not own the rights to this music.', { fontSize: 14 }));

export const musicPlayers = [
  musicPlayer('danceMusic', entry.Dance, { heading: [entry.OrderNumber.grouped, '.\u00a0', entry.Dance.NameOfDance], keepPlaying: true, bottom: rights }),
  musicPlayer('eventMusicDetails', dance, { heading: dance.NameOfDance, keepPlaying: false }),
];
