import { open, removing, update } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { icon } from '../../builders/library.ts';
import { list, recordRow, searchBox, simpleList } from '../../builders/lists.ts';
import { heading, label, row, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { type Amount, given, ownStudio, type RecordOf, user } from '../../builders/sources.ts';
import { classHead } from './class-parts.ts';

const theClass = given('Classes');

/** Heads a list, with its number as soon as that is known. */
const part = (title: string, count: Amount) => row({ gap: 0 }, heading(`${title}\u00a0`), when(count.isKnown, heading(['(', count.grouped, ')'])));

/** Its students leave a dance first, or they would go on performing in it. Those who dance it with another class, too, can stay. */
const unlink = (dance: RecordOf<'Dances'>) => {
  const elsewhere = (student: RecordOf<'Students'>) => student.Classes.where(one => [one.isNot(theClass)]).each.Dances;
  const performers = theClass.Students.where(student => [student.Dances.holds(dance), elsewhere(student).lacks(dance)]).count;
  return [when(performers.over(0), open('removeStudentsReminder', 'MODAL')), when(performers.is(0), update(theClass, { Dances: removing(dance) }))];
};

export default screen('manageClassDances', () => ({
  top: appBar('Class Dances', arrowBack),
  body: [
    classHead(theClass, label(theClass.Dances.counted('Dance', 'Dances'))),
    searchBox(),
    part('In this class', theClass.Dances.count),
    list(theClass.Dances, {
      called: 'class-dances',
      search: dance => [dance.NameOfDance],
      by: dance => dance.NameOfDance,
      each: dance => recordRow(dance.Photo, dance.NameOfDance, undefined, icon('link-off', { label: ['Unlink ', dance.NameOfDance], onPress: unlink(dance) })),
      quiet: true,
      empty: 'No dances so far',
    }),
    part('Add a dance', user.Studio.Dances.where(dance => [dance.Classes.lacks(theClass)]).count),
    simpleList('Dances', {
      where: dance => [ownStudio(dance), dance.Classes.lacks(theClass)],
      search: dance => [dance.NameOfDance],
      by: dance => dance.NameOfDance,
      paged: true,
      each: dance => ({ title: dance.NameOfDance, picture: dance.Photo, toggle: dance.Classes.linked(theClass) }),
      quiet: true,
      empty: 'No other dances',
    }),
  ],
}));
