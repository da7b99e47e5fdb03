import { useEvent } from 'expo';
import { useVideoPlayer, type VideoContentFit, type VideoPlayerStatus, VideoView } from 'expo-video';
import { useEffect, useEffectEvent } from 'react';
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
  readonly follow: (status: VideoPlayerStatus) => void;
}

export function Player({ uri, fit, attributes: { videoAutoPlay, videoMuted, videoLoop, videoControls }, follow }: Props) {
  const player = useVideoPlayer(uri, player => {
    // What starts by itself, or can't be turned down, is silent.
    player.muted = videoMuted === true || videoAutoPlay === true || videoControls === false;
    player.loop = videoLoop === true;
    player.play();
  });
  const { status } = useEvent(player, 'statusChange', { status: player.status });
  const tell = useEffectEvent(follow);
  useEffect(() => tell(status), [status]);
  return <VideoView player={player} nativeControls={videoControls !== false} contentFit={fit} style={StyleSheet.absoluteFill} />;
}
