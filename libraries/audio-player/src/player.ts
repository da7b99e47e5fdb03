import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { createTrackPlayer } from './trackPlayer.ts';

/** Milliseconds between two reports of the position. */
const REPORTS = 250;

let service: Promise<void> | undefined;
/** Lets the music go on with the screen off, and take the place of other music. */
const playbackService = () => (service ??= setAudioModeAsync({ shouldPlayInBackground: true, playsInSilentMode: true, interruptionMode: 'doNotMix' }));

/** The one player of the whole app. The system's media controls work it too. */
export const player = createTrackPlayer(({ url, title, artist, artwork }) => {
  playbackService();
  const machine = createAudioPlayer({ uri: url }, { updateInterval: REPORTS });
  machine.setActiveForLockScreen(true, { title, artist, artworkUrl: artwork });
  return machine;
});
