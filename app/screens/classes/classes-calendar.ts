import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { list, record } from '../../builders/lists.ts';
import { centred, heading, pressable, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { all, ownStudio, type Phrase, type Row } from '../../builders/sources.ts';

const days = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'];
/** Days are typed, and some write "Mon" or "Tues". */
const isOn = (day: string) => (c: Row<'Classes'>) => [ownStudio(c), c.DayOfClass.contains(day.slice(0, 3))];
const classes = all('Classes').where(c => [ownStudio(c)]);
const onSomeDay = all('Classes').where(c => days.map(day => isOn(day)(c)));

const entry = (c: Row<'Classes'>, more: Phrase) => pressable(open('staffClassDetails'), {}, record(c.ClassPicture, c.NameOfClassGroup, more));

export default screen('classesCalendar', () => ({
  top: appBar('Classes Calendar', arrowBack),
  body: [
    when(classes.count.is(0), centred('No classes so far')),
    days.map(day => [
      heading(day),
      list('Classes', { called: day, where: isOn(day), by: c => c.TimeOfClass, row: c => entry(c, [c.TimeOfClass, ' ', c.Location]) }),
    ]),
    when(classes.count.over(onSomeDay.count), heading('Other days')),
    list(classes, {
      called: 'other',
      by: c => c.DayOfClass,
      gap: 0,
      row: c => when(onSomeDay.where(other => [other.is(c)]).count.is(0), entry(c, [c.DayOfClass, ' ', c.TimeOfClass, ' ', c.Location])),
    }),
  ],
}));
