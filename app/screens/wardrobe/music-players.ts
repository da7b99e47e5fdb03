import { appBar, arrowBack, close, lightBar } from '../../builders/bars.ts';
import type { Piece } from '../../builders/pieces.ts';
import { player } from '../../builders/player.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const dance = given('Dances');

const musicPlayer = (key: ScreenKey, top: Piece, keepPlaying: boolean) => screen(key, () => ({ top, body: player(dance, keepPlaying) }));

export const musicPlayers = [
  musicPlayer('danceInfoMusicPlayFirst', appBar(dance.NameOfDance, close, undefined, lightBar), false),
  musicPlayer('staffIndividualMusic', appBar([dance.NameOfDance, '\n'], arrowBack), true),
];
