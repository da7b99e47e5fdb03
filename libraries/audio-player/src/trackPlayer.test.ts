import type { AudioStatus } from 'expo-audio';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createTrackPlayer, type Machine } from './trackPlayer.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());
const later = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

/** Plays tracks of a given length, each known a second after it was opened. */
function fakeMachine(length: number) {
  let listen: (status: AudioStatus) => void = () => {};
  let at = 0;
  const opened = Date.now();
  const tell = (more: Partial<AudioStatus> = {}) =>
    listen({ currentTime: at, duration: machine.duration, playing: machine.playing, isBuffering: false, error: null, ...more } as AudioStatus);
  const machine = {
    playing: false as boolean,
    removed: false as boolean,
    get duration() {
      return Date.now() - opened < 1000 ? 0 : length;
    },
    play: () => void (machine.playing = true),
    pause: () => void (machine.playing = false),
    remove: () => void (machine.removed = true),
    seekTo: async (seconds: number) => void (at = seconds),
    addListener: (_: string, listener: typeof listen) => (listen = listener),
    /** Reports a position that it has reached by itself. */
    reach(seconds: number) {
      at = seconds;
      tell();
    },
    tell,
  } satisfies Machine & { [more: string]: unknown };
  return machine;
}

function start(length = 183.9) {
  const machines: ReturnType<typeof fakeMachine>[] = [];
  const player = createTrackPlayer(() => {
    const machine = fakeMachine(length);
    machines.push(machine);
    return machine;
  });
  return { player, machines };
}

test('a track starts where it was left, as soon as its length is known', async () => {
  const { player, machines } = start();
  player.load({ url: 'waltz' }, 60, true);
  expect([player.get().state, machines[0]!.playing]).toEqual(['loading', false]);
  await later(1.5);
  expect(player.get()).toMatchObject({ state: 'ready', playing: true, position: 60, duration: 183.9 });
  expect(machines[0]!.playing).toBe(true);
});

test('of two tracks that are loaded at once, only the last one is heard', async () => {
  const { player, machines } = start();
  player.load({ url: 'waltz' }, 0, true);
  player.load({ url: 'strut' }, 0, true);
  await later(1.5);
  machines[0]!.reach(50);
  expect(machines.map(({ playing, removed }) => [playing, removed])).toEqual([
    [false, true],
    [true, false],
  ]);
  expect(player.get()).toMatchObject({ track: { url: 'strut' }, position: 0 });
});

test('a track ends once, and is back at its start', async () => {
  const { player, machines } = start();
  const ended = vi.fn();
  player.onEnd(ended);
  player.load({ url: 'waltz' }, 0, true);
  await later(1.5);
  machines[0]!.reach(182.9);
  expect(ended).not.toHaveBeenCalled();
  machines[0]!.reach(183.2);
  machines[0]!.reach(183.5);
  expect([ended.mock.calls.length, player.get().playing, player.get().position]).toEqual([1, false, 0]);
});

test('a position from before a seek is not shown', async () => {
  const { player, machines } = start();
  player.load({ url: 'waltz' });
  await later(1.5);
  player.seek(100);
  machines[0]!.tell({ currentTime: 4 });
  expect(player.get().position).toBe(100);
  machines[0]!.reach(101);
  machines[0]!.reach(102);
  expect(player.get().position).toBe(102);
});

test('a track that breaks off can be loaded again where it was', async () => {
  const { player, machines } = start();
  player.load({ url: 'waltz' }, 0, true);
  await later(1.5);
  machines[0]!.reach(60);
  machines[0]!.tell({ error: 'not allowed', isLoaded: true });
  expect(player.get()).toMatchObject({ state: 'ready', position: 60 });
  machines[0]!.tell({ error: 'no connection', isLoaded: false });
  expect(player.get()).toMatchObject({ state: 'failed', playing: false, position: 60 });
});

test('a track that cannot be had is given up, by an error or after a while', async () => {
  const { player, machines } = start(0);
  player.load({ url: 'gone' });
  machines[0]!.tell({ error: 'not found' });
  expect(player.get().state).toBe('failed');
  player.load({ url: 'endless' });
  await later(29);
  expect(player.get().state).toBe('loading');
  await later(2);
  expect(player.get().state).toBe('failed');
});
