import type { IconName } from '../../../libraries/icons.ts';
import { type Actions, open } from '../../builders/actions.ts';
import { type Color, colors } from '../../builders/colors.ts';
import { icon, plain } from '../../builders/library.ts';
import { caption, column, label, pressable, row, section, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import type { State } from '../../builders/setupCards.ts';
import type { Flag, Test } from '../../builders/sources.ts';
import { openAt } from '../../builders/steps.ts';
import { tick } from '../../builders/switches.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

/** What has to be done before a step. */
type Before = readonly [name: string, done?: State, ...unknown[]];

interface More {
  /** What it opens once it is done, in place of its page. */
  readonly read?: ScreenKey;
  /** Other ways on, while the step is open. */
  readonly also?: Pieces;
  readonly after?: Before;
  /** The step is only for events of which this holds. */
  readonly when?: Test;
  /** A box that says whether it is done, where no card asks. */
  readonly tick?: Flag;
}
/** Its work is done on its page, and two cards finish it and open it again. Without a state it is always open. */
export type Step = readonly [name: string, done?: State, page?: ScreenKey, finish?: ScreenKey, modify?: ScreenKey, more?: More];

/** Cards that begin with a question, whatever step another screen has left there. */
const inSteps: ReadonlySet<ScreenKey> = new Set<ScreenKey>(['finishAddingClasses', 'finishAddingStudents', 'identifyQuickChanges']);

interface Line {
  readonly left?: readonly [icon: IconName, color: Color];
  readonly name: string;
  readonly state?: string;
  readonly tap?: Actions;
  readonly right?: Pieces;
}
const line = (background: Color, { left, name, state, tap, right = [] }: Line, ...more: Pieces[]) => {
  const words = row(
    { minHeight: 44, gap: 4 },
    column({ flexShrink: 1 }, label(name, { fontWeight: '600' }), state ? caption(state) : []),
    tap ? icon('chevron-right', { iconSize: 20 }) : [],
  );
  return section(
    { backgroundColor: background, borderRadius: 10 },
    { paddingHorizontal: 12, paddingVertical: 6 },
    row(
      { gap: 12 },
      left ? icon(left[0], { iconColor: left[1] }) : column({ width: 24 }),
      tap ? pressable(tap, { flex: 1 }, words) : column({ flex: 1 }, words),
      right,
    ),
    more,
  );
};

export const otherWay = (text: string, ...actions: Actions[]) => plain(text, actions, { layout: { alignSelf: 'flex-start', marginLeft: 20 } });

export function drawStep([name, done, page, finish, modify, more = {}]: Step, before: readonly Before[] = []): Pieces {
  const { read = page, also = [], after, tick: flag } = more;
  const lead = (to?: ScreenKey) => {
    if (!to) return;
    return inSteps.has(to) ? openAt(1, to, 'MODAL') : open(to, to === page || to === read ? 'PUSH' : 'MODAL');
  };
  const way = (text: string, to?: ScreenKey) => {
    const actions = lead(to);
    return actions ? plain(text, actions) : [];
  };
  if (!done) return line('@background', { name, tap: lead(page), right: flag ? tick(flag, `${name} is done`) : [] });

  const ready = line(colors.lamp, { left: ['radio-button-unchecked', '@text'], name, tap: lead(page), right: way('Finish', finish) }, also);
  const waitFor = ([first, ...others]: readonly Before[]): Pieces =>
    first
      ? [
          when(first[1]!.isFalse, line('@background', { left: ['lock-outline', colors.quiet], name, state: `Waits for "${first[0]}"` })),
          when(first[1]!.isTrue, column({}, waitFor(others))),
        ]
      : ready;
  const step = [
    when(done.isTrue, line('@background', { left: ['check-circle', colors.active], name, state: 'Done', tap: lead(read), right: way('Modify', modify) })),
    when(done.isFalse, column({}, waitFor(after ? [...before, after] : before))),
  ];
  return more.when ? when(more.when, column({}, step)) : step;
}
