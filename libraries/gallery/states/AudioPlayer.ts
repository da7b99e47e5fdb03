import type { AudioPlayer } from '../../audio-player/src/AudioPlayer/AudioPlayer.tsx';
import { branding } from '../../tokens.ts';
import { quick, type States } from '../sample.ts';
import { tune } from '../tune.ts';

const buttons = {
  playPauseButtons: {
    enabled: true,
    iconSize: 28,
    playIconName: 'play-arrow',
    pauseIconName: 'pause',
    playColor: branding.primary,
    pauseColor: branding.primary,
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
};

export default {
  'One track of the app': { url: tune(95), title: 'Dance of the Snowflakes', ...buttons, progressBar: { border: true } },
  'No track': {},
  'All buttons, while it loads': {
    url: tune(40),
    topScreen: false,
    title: 'Overture',
    subtitle: 'The Winter Orchestra',
    progressBar: { position: 'aboveTitle', height: 6, markerSize: 16, filledColor: branding.secondary, endTimeFormat: 1 },
    ...buttons,
    leftRightButtons: {
      enabled: true,
      enableLeft: true,
      leftIconName: 'thumb-up',
      leftColor: '#757575',
      leftAction: quick,
      enableRight: true,
      rightIconName: 'thumb-down',
      rightColor: '#757575',
      rightAction: quick,
    },
  },
} satisfies States<typeof AudioPlayer>;
