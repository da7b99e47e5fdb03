import { useEffect, useEffectEvent, useMemo, useRef, useSyncExternalStore } from 'react';
import { player } from '../player.ts';
import { type Sound, silence, type Track } from '../trackPlayer.ts';

interface Options {
  /** The screen that is seen owns the player. */
  readonly topScreen: boolean;
  readonly active: boolean;
  readonly autoplay: boolean;
  readonly keepPlaying: boolean;
  readonly onEnd?: (() => unknown) | null;
}

/** The track's sound. While the player has another track it is as it was left, and it goes on from there when its screen is seen again. */
export function useTrack(track: Track, { topScreen, active, autoplay, keepPlaying, onEnd }: Options): Sound {
  const { url } = track;
  const get = useMemo(() => {
    let last = silence;
    return () => {
      const now = player.get();
      if (now.track?.url === url) last = now;
      return last;
    };
  }, [url]);
  const sound = useSyncExternalStore(player.subscribe, get, get);
  const isLoaded = () => player.get().track?.url === url;

  const opened = useRef(false);
  const take = useEffectEvent(() => {
    const { position, duration, playing, state } = get();
    if (!isLoaded() || state === 'failed') player.load(track, Math.round((position / duration) * 100) === 100 ? 0 : position, playing || autoplay);
    else if (autoplay && !opened.current) player.play();
    opened.current = true;
  });
  useEffect(() => {
    if (topScreen) take();
  }, [topScreen, url]);

  const leave = useEffectEvent(() => {
    if (!keepPlaying && isLoaded()) player.pause();
  });
  useEffect(() => (active ? () => leave() : undefined), [active]);
  useEffect(() => () => leave(), []);

  const end = useEffectEvent(() => {
    if (topScreen && isLoaded()) onEnd?.();
  });
  useEffect(() => player.onEnd(() => end()), []);
  return sound;
}
