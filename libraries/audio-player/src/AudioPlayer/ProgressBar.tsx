import { useRef, useState } from 'react';
import { type GestureResponderEvent, type HostInstance, StyleSheet, View } from 'react-native';
import type { PropsOf } from '../../../../lib/definition/library.ts';
import { Text } from '../../../kit/Text.tsx';
import { branding, shade, size, space } from '../../../tokens.ts';
import type { Sound } from '../trackPlayer.ts';
import type manifest from './manifest.ts';
import { hhmmss } from './time.ts';

interface Props {
  readonly look?: PropsOf<typeof manifest>['progressBar'];
  readonly sound: Sound;
  /** To a fraction of the track. */
  readonly onSeek: (to: number) => void;
}

const STEP = 0.01;
const inside = (fraction: number) => Math.min(1, Math.max(0, Math.round(fraction / STEP) * STEP));

/** How far the track has played, and the way to another place in it. */
export function ProgressBar({ look = {}, sound: { position, duration }, onSeek }: Props) {
  const { height = 2, filledColor = branding.primary, unfilledColor = shade.line, progressRounding = 4, endTimeFormat = 0 } = look;
  const { markerSize = 10, markerColor = filledColor, border, borderSize = 1, borderColor = markerColor, borderShadow } = look;
  const bar = useRef<HostInstance>(null);
  const drag = useRef<{ readonly grip: number; readonly to: number }>(undefined);
  const [dragged, setDragged] = useState<number>();

  const played = position / duration || 0;
  const shown = dragged ?? played;
  const time = shown * duration;
  const end = endTimeFormat === 1 ? duration : Math.max(0, duration - time);

  const under = ({ nativeEvent }: GestureResponderEvent) => {
    const { left, width } = bar.current!.getBoundingClientRect();
    return (nativeEvent.pageX - left) / width;
  };
  const seek = (to: number) => duration > 0 && onSeek(to);
  const gesture = {
    onStartShouldSetResponder: () => duration > 0,
    onResponderTerminationRequest: () => false,
    onResponderGrant: (event: GestureResponderEvent) => {
      // A marker that is taken moves with the finger; a touch elsewhere calls it there.
      const away = under(event) - played;
      const taken = Math.abs(away) * bar.current!.getBoundingClientRect().width < size.touch / 2;
      drag.current = { grip: taken ? away : 0, to: taken ? played : inside(under(event)) };
      setDragged(drag.current.to);
    },
    onResponderMove: (event: GestureResponderEvent) => {
      const { grip } = drag.current!;
      drag.current = { grip, to: inside(under(event) - grip) };
      setDragged(drag.current.to);
    },
    onResponderRelease: () => {
      if (drag.current!.to !== played) seek(drag.current!.to);
      setDragged(undefined);
    },
    onResponderTerminate: () => setDragged(undefined),
  };
  const step = (way: number) => seek(inside(played + way * STEP));

  return (
    <View style={{ alignSelf: 'stretch', paddingHorizontal: Math.ceil(markerSize / 2) }}>
      <View
        {...gesture}
        role="slider"
        tabIndex={0}
        aria-label="Position"
        aria-valuemin={0}
        aria-valuemax={Math.round(duration)}
        aria-valuenow={Math.round(time)}
        aria-valuetext={`${hhmmss(time)} of ${hhmmss(duration)}`}
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? 1 : -1)}
        onKeyDown={({ nativeEvent: { key } }) => {
          if (key === 'ArrowRight' || key === 'ArrowUp') step(1);
          if (key === 'ArrowLeft' || key === 'ArrowDown') step(-1);
        }}
        style={styles.slider}
      >
        <View ref={bar} style={{ height, borderRadius: progressRounding, backgroundColor: unfilledColor, pointerEvents: 'none' }}>
          <View style={{ height, borderRadius: progressRounding, backgroundColor: filledColor, width: `${shown * 100}%` }} />
          <View
            style={[
              {
                position: 'absolute',
                left: `${shown * 100}%`,
                top: (height - markerSize) / 2,
                width: markerSize,
                height: markerSize,
                marginLeft: -markerSize / 2,
                borderRadius: markerSize / 2,
                backgroundColor: markerColor,
              },
              border && { borderWidth: borderSize, borderColor },
              borderShadow && { boxShadow: `0px ${markerSize / 3}px ${markerSize / 3}px ${shade.scrim}` },
            ]}
          />
        </View>
      </View>
      <View style={styles.times}>
        <Text kind="caption">{hhmmss(time)}</Text>
        <Text kind="caption">{hhmmss(end)}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  slider: { height: size.touch, justifyContent: 'center' },
  times: { flexDirection: 'row', justifyContent: 'space-between', marginTop: -space.s },
});
