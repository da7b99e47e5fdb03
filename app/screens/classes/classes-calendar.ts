import { appBar, arrowBack } from '../../builders/bars.ts';
import { list, record } from '../../builders/lists.ts';
import { heading, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { all, ownStudio, type Row } from '../../builders/sources.ts';

const days = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'];
const classes = all('Classes').where(c => [ownStudio(c)]);
const onSomeDay = all('Classes').where(c => days.map(day => [ownStudio(c), c.DayOfClass.contains(day)]));

const shown = (c: Row<'Classes'>) => record(c.ClassPicture, c.NameOfClassGroup, [c.DayOfClass, ' - ', c.TimeOfClass, ' ', c.Location]);

export default screen('classesCalendar', () => ({
  top: appBar('Classes Calendar', arrowBack),
  body: [
    days.map(day => [
      heading(day),
      list('Classes', { called: day, where: c => [ownStudio(c), c.DayOfClass.contains(day)], by: c => c.TimeOfClass, row: shown }),
    ]),
    when(classes.count.over(onSomeDay.count), heading('Other days')),
    list('Classes', {
      called: 'other',
      where: c => [ownStudio(c)],
      by: c => c.DayOfClass,
      gap: 0,
      row: c => when(onSomeDay.where(other => [other.is(c)]).count.is(0), shown(c)),
    }),
  ],
}));
