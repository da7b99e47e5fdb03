import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { list, nothing, recordRow } from '../../builders/lists.ts';
import { heading, pressable, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { all, ownStudio, type Phrase, type RecordOf, Test } from '../../builders/sources.ts';

const days = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'];
const classes = all('Classes').where(c => [ownStudio(c)]);
/** Days are typed, and some write "Mon" or "Tues". */
const beginnings = days.map(day => day.slice(0, 3)).sort();
/** No filter finds what lacks a word. These lie between the days in the alphabet: "Daily", "Weekends", and in its own words "Every Monday" too. */
const others = classes.where(({ DayOfClass: day }) => [
  [day.isEmpty],
  [new Test(day, '<', beginnings[0])],
  ...beginnings.map((word, n) => [new Test(day, '>', `${word}~`), ...beginnings.slice(n + 1, n + 2).map(next => new Test(day, '<', next))]),
]);

const entry = (c: RecordOf<'Classes'>, more: Phrase) => pressable(open('staffClassDetails'), {}, recordRow(c.ClassPicture, c.NameOfClassGroup, more));

export default screen('classesCalendar', () => ({
  top: appBar('Classes Calendar', arrowBack),
  body: [
    when(classes.count.is(0), nothing('No classes so far')),
    days.map(day => {
      const onDay = classes.where(c => [c.DayOfClass.contains(day.slice(0, 3))]).by(c => c.TimeOfClass);
      return [when(onDay.count.over(0), heading(day)), list(onDay, { called: day, each: c => entry(c, [c.TimeOfClass, ' ', c.Location]) })];
    }),
    when(others.count.over(0), heading('Other days')),
    list(others, { called: 'other', by: c => c.DayOfClass, each: c => entry(c, [c.DayOfClass, ' ', c.TimeOfClass, ' ', c.Location]) }),
  ],
}));
