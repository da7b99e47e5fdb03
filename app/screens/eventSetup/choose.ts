import { type Actions, open } from '../../builders/actions.ts';
import { added, eventList } from '../../builders/eventLists.ts';
import { simpleList } from '../../builders/lists.ts';
import { info } from '../../builders/notes.ts';
import { heading, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { all, type Flag, given, type List, ownStudio, type Phrase, type RecordOf, type Value, type Words } from '../../builders/sources.ts';
import { danceLine } from '../../builders/subjects.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const event = given('Events');

interface Choice<T extends 'Classes' | 'Dances'> {
  readonly title: string;
  readonly chosen: List<T>;
  readonly offered: List<T>;
  readonly count: Phrase;
  readonly name: (record: RecordOf<T>) => Words;
  readonly line: (record: RecordOf<T>) => { readonly title: Phrase; readonly picture: Value<'image'> };
  readonly words: { readonly all: string; readonly none: string; readonly nothing: string };
  /** From then on the choice stands, until the step is opened again. */
  readonly isDone: Flag;
  readonly settled: Pieces;
  readonly tap?: Actions;
}
/** Which of the studio's classes or dances take part in an event. */
const choose = <T extends 'Classes' | 'Dances'>(key: ScreenKey, { title, chosen, offered, count, name, line, words, isDone, settled, tap }: Choice<T>) => {
  const rows = { search: (record: RecordOf<T>) => [name(record)], by: name, quiet: true };
  return eventList(key, {
    title,
    count,
    search: 'Search',
    follows: true,
    body: () => [
      when(
        isDone.isFalse,
        heading(words.all),
        simpleList(offered, {
          ...rows,
          called: 'offered',
          each: record => ({ ...line(record), toggle: chosen.linked(record) }),
          empty: words.nothing,
        }),
      ),
      when(isDone.isTrue, settled),
      heading('In this event'),
      when(isDone.isFalse, simpleList(chosen, { ...rows, called: 'chosen', each: line, empty: words.none })),
      when(isDone.isTrue, simpleList(chosen, { ...rows, called: 'settled', each: record => ({ ...line(record), tap }), empty: words.none })),
    ],
  });
};

export const eventClassesSelect = choose('eventClassesSelect', {
  title: 'Select Classes',
  chosen: event.Classes,
  offered: all('Classes').where(c => [ownStudio(c)]),
  count: added(event.Classes, 'Class', 'Classes'),
  name: c => c.NameOfClassGroup,
  line: c => ({ title: c.NameOfClassGroup, picture: c.ClassPicture }),
  words: { all: 'All classes', none: 'No classes take part so far', nothing: 'No classes so far' },
  isDone: event.ClassesStepDone,
  settled: [
    when(event.ClassesFinishedWithoutStudents.isFalse, info('All students of these classes have been added to the event.')),
    info('Tap a class to choose who of its students performs.'),
  ],
  tap: open('eventClassPerformersSelect'),
});

export const eventDancesSelect = choose('eventDancesSelect', {
  title: 'Select Dances',
  chosen: event.Dances,
  offered: all('Dances').where(dance => [ownStudio(dance)]),
  count: added(event.Dances, 'dance', 'dances'),
  name: dance => dance.NameOfDance,
  line: danceLine,
  words: { all: 'All dances', none: 'No dances take part so far', nothing: 'No dances so far' },
  isDone: event.DancesStepDone,
  settled: info('The dances are settled. To change them, modify that step in the event set-up.'),
});
