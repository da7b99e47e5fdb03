import { expect, test } from 'vitest';
import { findQuickChanges, sideIn } from './findQuickChanges.ts';

const [ember, frost, tap] = [1, 2, 3];
const names = ['Zora', 'Ann', 'Mo'];
const gone = null;
/** Everybody dances in all three, but for Mo, who leaves out Frost. Of two students, and of a dance, only the entries on the roster are left. */
const participants = [
  ...[ember, frost, tap].flatMap(Dance => names.flatMap((LastName, n) => (LastName === 'Mo' && Dance === frost ? [] : [{ Dance, Student: n + 1, LastName }]))),
  { Dance: gone, Student: 1, LastName: 'Zora' },
  { Dance: ember, Student: gone, LastName: 'Abe' },
  { Dance: frost, Student: gone, LastName: 'Bo' },
];
const entry = (Dance: number | null, IntermissionAfter = false) => ({ Dance, DanceName: ['Gone', 'Ember', 'Frost', 'Tap'][Dance ?? 0]!, IntermissionAfter });

/** How many there are after each entry, and "1 Ann>Frost" for each participant who has one, dance by dance. */
function find(...entries: ReturnType<typeof entry>[]) {
  const { quantities, changes } = findQuickChanges(entries, participants, (student, dance) => (student === 1 && dance === frost ? 'L' : null));
  const told = changes.flatMap(({ HasQuickChange, QuickChangeOrder, QuickChangeNextDance, QuickChangeSide }, n) =>
    HasQuickChange ? [`${QuickChangeOrder} ${participants[n]!.LastName}>${QuickChangeNextDance} ${QuickChangeSide ?? ''}`.trim()] : [],
  );
  return [quantities, ...told];
}

test.each([
  ['to the next dance', [entry(ember), entry(frost)], [[2, 0], '2 Zora>Frost L', '1 Ann>Frost']],
  ['none across the intermission', [entry(ember, true), entry(frost), entry(tap)], [[0, 2, 0], '2 Zora>Tap', '1 Ann>Tap']],
  ['none for a dance that goes on', [entry(ember), entry(ember)], [[0, 0]]],
  ['none for a dance that is gone', [entry(gone), entry(ember), entry(gone)], [[0, 0, 0]]],
  [
    'of a dance that stands twice the first one, and the second one for those who have no other',
    [entry(ember), entry(frost, true), entry(ember), entry(tap)],
    [[2, 0, 3, 0], '3 Zora>Frost L', '1 Ann>Frost', '2 Mo>Tap'],
  ],
])('quick changes: %s', (_, entries, expected) => {
  expect(find(...entries)).toEqual(expected);
});

test('a side is told only when the line-up leaves no doubt', () => {
  const lineUp = [
    { NameOfStudent: 'Ann', StageLeft: true },
    { NameOfStudent: 'Mo', StageRight: true },
    { NameOfStudent: 'Mo', StageLeft: true },
  ];
  expect(['Ann', 'Mo', 'Zora'].map(name => sideIn(lineUp, name))).toEqual(['L', null, null]);
});
