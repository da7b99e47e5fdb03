import { StyleSheet, type TextStyle, View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { Picture } from '../../../kit/Picture.tsx';
import { Text } from '../../../kit/Text.tsx';
import { Button } from '../../../material-components/src/Button/Button.tsx';
import { space } from '../../../tokens.ts';
import { player } from '../player.ts';
import type { Sound } from '../trackPlayer.ts';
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

function Player({ url, title, subtitle, artwork, ...props }: Props & { readonly url: string }) {
  const { topScreen = true, active = true, autoplay = false, keepPlaying = true, endAction, progressBar, styles: texts } = props;
  const { playPauseButtons: play = {}, forwardBackButtons: jump = {}, leftRightButtons: side = {} } = props;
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

  const start = () => {
    play.playAction?.(...placeOf(sound));
    player.play();
  };
  const pause = () => {
    play.pauseAction?.(...placeOf(sound));
    player.pause();
  };
  const rewind = () => {
    jump.backAction?.();
    player.seek(backTo(position, jump.backAmount ?? 10));
  };
  const skip = () => {
    jump.forwardAction?.();
    const to = forwardTo(position, duration, jump.forwardAmount ?? 30);
    if (to === duration) player.pause();
    player.seek(to);
  };
  const controls = (
    <ControlScheme
      loading={state === 'loading'}
      controls={[
        { ...side, enabled: side.enabled && side.enableLeft, name: side.leftIconName, color: side.leftColor, onPress: () => side.leftAction?.() },
        { ...jump, enabled: jump.enabled && jump.enableBack, name: jump.backIconName, color: jump.backColor, onPress: rewind },
        playing
          ? { ...play, name: play.pauseIconName, color: play.pauseColor, onPress: pause }
          : { ...play, name: play.playIconName, color: play.playColor, onPress: start },
        { ...jump, enabled: jump.enabled && jump.enableForward, name: jump.forwardIconName, color: jump.forwardColor, onPress: skip },
        { ...side, enabled: side.enabled && side.enableRight, name: side.rightIconName, color: side.rightColor, onPress: () => side.rightAction?.() },
      ]}
    />
  );
  const bar = <ProgressBar look={progressBar} sound={sound} onSeek={to => player.seek(to * duration)} />;
  const above = progressBar?.position ?? 'aboveButtons';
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
      {above === 'aboveTitle' && bar}
      {line(title, { fontWeight: '700', fontSize: props.titleSize || 16, color: props.titleColor || '#424242', paddingTop: 22 }, texts?.title)}
      {line(subtitle, { fontSize: props.subtitleSize || 12, color: props.subtitleColor || '#424242' }, texts?.subtitle)}
      {above === 'aboveButtons' && bar}
      {controls}
      {above !== 'aboveTitle' && above !== 'aboveButtons' && bar}
    </View>
  );
}

/** What the actions of play and pause are told: seconds played, seconds in all, and the part that has played. */
const placeOf = ({ position, duration }: Sound) => [round(position, 2), round(duration, 2), round(position / duration || 0, 3)];

const styles = StyleSheet.create({ player: { alignSelf: 'stretch', alignItems: 'center' } });
