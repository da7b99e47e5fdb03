import { useEventListener } from 'expo';
import { useVideoPlayer, type VideoContentFit, VideoView } from 'expo-video';
import { StyleSheet } from 'react-native';

interface Props {
  readonly uri: string;
  readonly fit: VideoContentFit;
  readonly attributes: {
    readonly videoAutoPlay?: boolean;
    readonly videoMuted?: boolean;
    readonly videoLoop?: boolean;
    readonly videoControls?: boolean;
  };
  readonly loaded: boolean;
  readonly onLoad: () => void;
  readonly onFail: () => void;
}

/** Starts as soon as there is something to play. */
export function Player({ uri, fit, attributes: { videoAutoPlay, videoMuted, videoLoop, videoControls }, loaded, onLoad, onFail }: Props) {
  const player = useVideoPlayer(uri, player => {
    // What starts by itself, or can't be turned down, is silent.
    player.muted = videoMuted === true || videoAutoPlay === true || videoControls === false;
    player.loop = videoLoop === true;
  });
  useEventListener(player, 'statusChange', ({ status }) => {
    if (status === 'error') onFail();
    if (status !== 'readyToPlay' || loaded) return;
    player.play();
    onLoad();
  });
  return <VideoView player={player} nativeControls={videoControls !== false} contentFit={fit} style={styles.fill} />;
}

const styles = StyleSheet.create({ fill: { width: '100%', height: '100%' } });
