import { place } from './library.ts';
import type { RecordOf } from './sources.ts';

const bar = { position: 'aboveButtons', height: 2, border: true, borderSize: 1, markerSize: 10, progressRounding: 4, endTimeFormat: 0 } as const;
const barColors = { filledColor: '@primary', unfilledColor: '#e0e0e0', markerColor: '@primary', borderColor: '@primary' } as const;

/** The first piece of music of a dance. `keepPlaying`: it goes on when its screen is left. */
export const player = ({ MusicFile1, MusicTitle1 }: RecordOf<'Dances'>, keepPlaying: boolean) =>
  place('@zarvo/audio-player', 'AudioPlayer', {
    url: MusicFile1.address,
    title: MusicTitle1,
    keepPlaying,
    autoplay: false,
    progressBar: { ...bar, ...barColors },
    playPauseButtons: {
      enabled: true,
      iconSize: 28,
      playIconName: 'play-arrow',
      pauseIconName: 'pause',
      playColor: '@primary',
      pauseColor: '@primary',
    },
    forwardBackButtons: {
      enabled: true,
      iconSize: 28,
      enableBack: true,
      backAmount: 10,
      backIconName: 'replay-10',
      backColor: '#757575',
      enableForward: true,
      forwardAmount: 30,
      forwardIconName: 'forward-30',
      forwardColor: '#757575',
    },
  });
