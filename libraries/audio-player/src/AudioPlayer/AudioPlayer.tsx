import { StyleSheet, type TextStyle, View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { Picture } from '../../../kit/Picture.tsx';
import { Text } from '../../../kit/Text.tsx';
import { Button } from '../../../material-components/src/Button/Button.tsx';
import { space } from '../../../tokens.ts';
import { player } from '../player.ts';
import { ControlScheme } from './ControlScheme.tsx';
import type manifest from './manifest.ts';
import { ProgressBar } from './ProgressBar.tsx';
import { backTo, forwardTo, round } from './time.ts';
import { useTrack } from './useTrack.ts';

type Props = PropsOf<typeof manifest>;

export function AudioPlayer({ url, ...props }: Props) {
  return url ? <Player key={url} url={url} {...props} /> : <Unavailable />;
}

const Unavailable = () => <Text center>Unable to load audio player, audio track URL unavailable.</Text>;

function Player({ url, title, subtitle, artwork, playPauseButtons, forwardBackButtons, leftRightButtons, ...props }: Props & { readonly url: string }) {
  const { topScreen = true, active = true, autoplay = false, keepPlaying = true, endAction, progressBar, styles: texts } = props;
  const track = { url, title, artist: subtitle, artwork: artwork?.artworkURL };
  const sound = useTrack(track, { topScreen, active, autoplay, keepPlaying, onEnd: endAction });
  const { playing, position, duration, state } = sound;
  if (state === 'failed') {
    return (
      <View style={{ gap: space.m }}>
        <Unavailable />
        <Button type="text" text="Try again" action={() => player.load(track, position)} />
      </View>
    );
  }

  const place = () => [round(position, 2), round(duration, 2), round(position / duration || 0, 3)];
  const { enabled: jumps, iconSize, backAmount = 10, forwardAmount = 30, ...jump } = forwardBackButtons ?? {};
  const controls = (
    <ControlScheme
      loading={state === 'loading'}
      left={{
        enabled: leftRightButtons?.enabled && leftRightButtons.enableLeft,
        name: leftRightButtons?.leftIconName,
        color: leftRightButtons?.leftColor,
        iconSize: leftRightButtons?.iconSize,
        onPress: () => leftRightButtons?.leftAction?.(),
      }}
      back={{
        enabled: jumps && jump.enableBack,
        name: jump.backIconName,
        color: jump.backColor,
        iconSize,
        onPress: () => {
          jump.backAction?.();
          player.seek(backTo(position, backAmount));
        },
      }}
      play={{
        enabled: playPauseButtons?.enabled,
        name: playing ? playPauseButtons?.pauseIconName : playPauseButtons?.playIconName,
        color: playing ? playPauseButtons?.pauseColor : playPauseButtons?.playColor,
        iconSize: playPauseButtons?.iconSize,
        onPress: () => {
          (playing ? playPauseButtons?.pauseAction : playPauseButtons?.playAction)?.(...place());
          if (playing) player.pause();
          else player.play();
        },
      }}
      forward={{
        enabled: jumps && jump.enableForward,
        name: jump.forwardIconName,
        color: jump.forwardColor,
        iconSize,
        onPress: () => {
          jump.forwardAction?.();
          const to = forwardTo(position, duration, forwardAmount);
          if (to === duration) player.pause();
          player.seek(to);
        },
      }}
      right={{
        enabled: leftRightButtons?.enabled && leftRightButtons.enableRight,
        name: leftRightButtons?.rightIconName,
        color: leftRightButtons?.rightColor,
        iconSize: leftRightButtons?.iconSize,
        onPress: () => leftRightButtons?.rightAction?.(),
      }}
    />
  );
  const bar = <ProgressBar look={progressBar} sound={sound} onSeek={to => player.seek(to * duration)} />;
  const line = (text: string | undefined, style: TextStyle, own?: TextStyle) =>
    text ? (
      <Text center style={[{ padding: space.xs }, style, own]}>
        {text}
      </Text>
    ) : null;

  return (
    <View style={styles.player}>
      {artwork?.enabled && artwork.showArtwork && (
        <Picture source={artwork.artworkURL} style={{ width: `${artwork.artworkPercent ?? 80}%`, aspectRatio: 1, borderRadius: artwork.artworkRounding }} />
      )}
      {progressBar?.position === 'aboveTitle' && bar}
      {line(title, { fontWeight: '700', fontSize: props.titleSize || 16, color: props.titleColor || '#424242', paddingTop: 22 }, texts?.title)}
      {line(subtitle, { fontSize: props.subtitleSize || 12, color: props.subtitleColor || '#424242' }, texts?.subtitle)}
      {(progressBar?.position ?? 'aboveButtons') === 'aboveButtons' && bar}
      {controls}
      {progressBar?.position === 'belowButtons' && bar}
    </View>
  );
}

const styles = StyleSheet.create({ player: { alignSelf: 'stretch', alignItems: 'center' } });
