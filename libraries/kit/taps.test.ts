import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Outcome } from '../../lib/definition/outcome.ts';
import { belongsToAnother, noteDeletion, noteMove } from '../../lib/platform/view/doubleTap.ts';
import { createChanges } from './changes.ts';
import { createGuard } from './once.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());
const later = (time: number) => vi.advanceTimersByTimeAsync(time);

test('an action runs once per tap, however often the finger comes down while it runs', async () => {
  const waits: boolean[] = [];
  const once = createGuard(busy => void waits.push(busy));
  const action = vi.fn(() => new Promise(resolve => setTimeout(resolve, 1000)));
  once(action);
  once(action);
  await later(900);
  once(action);
  expect([action.mock.calls.length, waits]).toEqual([1, [true]]);
  await later(200);
  once(action);
  expect([action.mock.calls.length, waits]).toEqual([2, [true, false]]);
});

test('a double tap on a quick action is one tap, and shows no wait', async () => {
  const waits: boolean[] = [];
  const once = createGuard(busy => void waits.push(busy));
  const action = vi.fn();
  once(action);
  await later(200);
  once(action);
  await later(200);
  once(action);
  expect([action.mock.calls.length, waits.includes(true)]).toEqual([2, false]);
});

test('a double tap does not reach what has come under the finger', async () => {
  const [first, second, third] = [{}, {}, {}];
  const mouse = { pointerType: 'mouse' };
  const presses: readonly (readonly [after: number, control: object, y: number, more: object, belongs: boolean, changes?: 'changes'])[] = [
    [0, first, 100, {}, false],
    [0, first, 100, {}, false],
    [200, second, 103, {}, true],
    [200, third, 103, {}, true],
    [400, third, 103, {}, false],
    [0, first, 160, {}, false],
    // A mouse has a speed of its own, which the browser knows.
    [0, second, 160, { ...mouse, detail: 1 }, false],
    [450, first, 160, { ...mouse, detail: 2 }, true],
    // A screen reader and the keyboard press without a pointer.
    [0, third, 160, { detail: 0 }, false],
    // What changes something has to have been read. Whoever is impatient isn't kept waiting longer for that.
    [500, first, 160, mouse, true, 'changes'],
    [100, first, 160, mouse, false, 'changes'],
    // A slow phone has drawn it since, and hears of the finger only then.
    [2000, { since: performance.now() + 4000 }, 160, { timeStamp: performance.now() + 3900 }, true],
  ];
  for (const [after, control, pageY, more, belongs, changes] of presses) {
    await later(after);
    expect(belongsToAnother(control, { pageX: 300, pageY, ...more }, Boolean(changes))).toBe(belongs);
  }
});

test('the next row is meant where the last one was, unless that deletes it, and what has come anew has to be read', async () => {
  const press = (control: object) => belongsToAnother(control, { pageX: 300, pageY: 100 }, true);
  const nextRow = { since: performance.now() };
  for (const [isNew, deletes] of [[], [false, true], [true]]) {
    await later(2000);
    press({});
    if (deletes) noteDeletion();
    const control = isNew ? { since: performance.now() } : nextRow;
    await later(100);
    noteMove();
    await later(400);
    expect(press(control)).toBe(Boolean(isNew || deletes));
  }
});

/** A toggle whose state stands in a record that a save takes 100 ms to reach. */
function toggle(outcome: Outcome = 'done', arrives = true) {
  const log: boolean[] = [];
  const state = { stored: false, asked: undefined as boolean | undefined };
  const changes = createChanges(false, on => void (state.asked = on));
  const tap = () => {
    const on = !changes.latest();
    changes.make(on, async () => {
      await new Promise(resolve => setTimeout(resolve, 100));
      log.push(on);
      if (arrives && outcome === 'done') changes.follow((state.stored = on));
      return outcome;
    });
  };
  return { log, tap, follow: changes.follow, shown: () => state.asked ?? state.stored };
}

test('a toggle takes every tap, shows it at once and saves them in order', async () => {
  const { tap, log, shown } = toggle();
  const seen = [tap(), shown(), tap(), shown(), tap(), shown()].filter(x => x !== undefined);
  expect([seen, log]).toEqual([[true, false, true], []]);
  await later(350);
  expect([log, shown()]).toEqual([[true, false, true], true]);
});

test('a toggle whose save failed shows what is stored', async () => {
  const { tap, shown } = toggle('failed');
  tap();
  expect(shown()).toBe(true);
  await later(150);
  expect(shown()).toBe(false);
});

test('a toggle waits for a stored state that follows late, but not for ever', async () => {
  const { tap, follow, shown } = toggle('done', false);
  tap();
  await later(9000);
  expect(shown()).toBe(true);
  follow(true);
  follow(false);
  expect(shown()).toBe(false);
  tap();
  await later(60_000);
  expect(shown()).toBe(false);
});
