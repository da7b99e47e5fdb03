import type { AudioStatus } from 'expo-audio';

export interface Track {
  readonly url: string;
  readonly title?: string;
  readonly artist?: string;
  readonly artwork?: string;
}

/** What the player has and does. Times are in seconds. */
export interface Sound {
  readonly track?: Track;
  readonly state: 'loading' | 'ready' | 'failed';
  /** It plays, or will as soon as it can. */
  readonly playing: boolean;
  readonly position: number;
  /** 0 until it is known. */
  readonly duration: number;
}

/** What a platform does for one track. */
export interface Machine {
  readonly playing: boolean;
  readonly duration: number;
  play(): void;
  pause(): void;
  seekTo(seconds: number): Promise<void>;
  remove(): void;
  addListener(event: 'playbackStatusUpdate', listener: (status: AudioStatus) => void): unknown;
}

export const silence: Sound = { state: 'loading', playing: false, position: 0, duration: 0 };

const POLL = 250;
/** A track without a length by then won't have one. */
const PATIENCE = 30_000;
/** A position this far from where it was sought is from before the seek, unless it stays so. */
const NEAR = 3;
const SOUGHT = 5000;

/** One player: the track that is loaded last is the only one. */
export function createTrackPlayer(open: (track: Track) => Machine) {
  let now = silence;
  let machine: Machine | undefined;
  let sought: { readonly position: number; readonly until: number } | undefined;
  let ending = false;
  const watchers = new Set<() => void>();
  const endings = new Set<() => void>();
  const tell = (change: Partial<Sound>) => {
    now = { ...now, ...change };
    for (const watch of watchers) watch();
  };
  const subscribeTo = (listeners: Set<() => void>) => (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  };

  const player = {
    get: () => now,
    subscribe: subscribeTo(watchers),
    /** Called when a track has played to its end. */
    onEnd: subscribeTo(endings),

    load(track: Track, position = 0, playing = false) {
      machine?.remove();
      const mine = open(track);
      machine = mine;
      sought = undefined;
      ending = false;
      tell({ track, state: 'loading', playing, position, duration: 0 });
      mine.addListener('playbackStatusUpdate', status => mine === machine && hear(mine, status));
      const begun = Date.now();
      const poll = setInterval(() => {
        const given = mine !== machine || now.state === 'failed';
        if (given || mine.duration > 0 || Date.now() - begun > PATIENCE) clearInterval(poll);
        if (given) return;
        if (mine.duration > 0) start(mine);
        else if (Date.now() - begun > PATIENCE) tell({ state: 'failed', playing: false });
      }, POLL);
    },
    play() {
      machine?.play();
      tell({ playing: true });
    },
    pause() {
      machine?.pause();
      tell({ playing: false });
    },
    /** Gives the track up: nobody hears it, and the system's media controls can't bring it back. */
    stop() {
      player.pause();
      machine?.remove();
      machine = undefined;
      now = silence;
    },
    seek(position: number) {
      sought = { position, until: Date.now() + SOUGHT };
      machine?.seekTo(position);
      tell({ position });
    },
  };

  function start(mine: Machine) {
    tell({ state: 'ready', duration: mine.duration });
    if (now.position) player.seek(now.position);
    if (now.playing) mine.play();
  }

  function hear(mine: Machine, { currentTime, duration, playing, isBuffering, isLoaded, error }: AudioStatus) {
    // Without a connection the rest of a long track may never come. A browser that only wants a tap first keeps what it has loaded.
    if (error && (now.state !== 'ready' || !isLoaded)) return tell({ state: 'failed', playing: false });
    if (now.state !== 'ready') return;
    const late = sought && Math.abs(currentTime - sought.position) >= NEAR && Date.now() < sought.until;
    if (!late) sought = undefined;
    const position = late ? now.position : currentTime;
    tell({ position, duration: duration || now.duration, playing: mine.playing || playing || (isBuffering && now.playing) });

    // The last report of a track comes up to a moment before its end.
    const ended = Math.floor(position) / Math.floor(now.duration) === 1;
    if (ended && !ending) {
      player.pause();
      player.seek(0);
      for (const tellEnd of endings) tellEnd();
    }
    ending = ended;
  }
  return player;
}
