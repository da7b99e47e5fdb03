import type { IconName } from '../../libraries/icons.ts';
import type { ScreenKey } from '../registry/screen-keys.ts';
import { type Actions, open } from './actions.ts';
import { colors } from './colors.ts';
import { icon } from './library.ts';
import { column, heading, label, pressable, section, spokenAs, when } from './objects.ts';
import type { Pieces } from './pieces.ts';
import { only, type Role } from './roles.ts';
import type { Test } from './sources.ts';

interface WayOptions {
  /** Only these see it. */
  readonly role?: Role;
  /** Runs before the screen opens. */
  readonly first?: Actions;
  /** Shows only while this holds. */
  readonly when?: Test;
  /** Its name for who hears the page, where another way has the same words. */
  readonly label?: string;
}
/** A way on, in one or two words: to a screen, or to whatever the actions do. */
export type Way = readonly [text: string, icon: IconName, to: ScreenKey | Actions, options?: WayOptions];

/** Beside another tile a long name takes two lines: then its longest word says how much room it needs. */
const inLines = (text: string) => (text.length > 13 ? text.replace(/^(.{4,}?) /, '$1\n') : text);

const tile = (way: Way, i: number, { length }: readonly Way[]) => {
  const [text, iconName, , { role, when: test, label: spoken } = {}] = way;
  const isAlone = i % 2 === 0 && i === length - 1;
  const box = pressable(
    follow(way),
    // A word that needs more than half of the panel, as in large letters, gets a row for itself.
    { flexGrow: 1, minWidth: '49.6%' },
    section(
      { backgroundColor: colors.wash },
      { flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, paddingRight: 4, minHeight: 56 },
      icon(iconName),
      label(isAlone ? text : inLines(text), { fontWeight: '600' }, { flexShrink: 1 }),
    ),
  );
  const drawn = spokenAs(spoken, box);
  const shown = role ? only(role, drawn) : drawn;
  return test ? when(test, shown) : shown;
};

const follow = ([, , to, { first = [] } = {}]: Way): Actions => [first, typeof to === 'string' ? open(to) : to];

/** Ways on that belong together. */
export function panel(title: string, ...ways: Way[]): Pieces {
  return column(
    { gap: 12 },
    heading(title),
    section({ borderRadius: 10 }, { flexDirection: 'row', flexWrap: 'wrap', gap: 2, overflow: 'hidden' }, ways.map(tile)),
  );
}

/** For the bar at the bottom. */
export const tabs = (...ways: Way[]) => ways.map(way => [way[0], way[1], follow(way)] as const);
