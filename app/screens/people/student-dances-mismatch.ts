import { appBar, arrowBack } from '../../builders/bars.ts';
import { openFinished } from '../../builders/finished.ts';
import { button } from '../../builders/library.ts';
import { list, recordRow } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { warning } from '../../builders/notes.ts';
import { caption, column, heading, label, row, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, type RecordOf } from '../../builders/sources.ts';
import { tick } from '../../builders/switches.ts';

const student = given('Students');
const ofClasses = student.Classes.each.Dances;
const performsInOthers = student.Dances.count.over(ofClasses.where(dance => [dance.Students.holds(student)]).count);
const isOther = (dance: RecordOf<'Dances'>) => ofClasses.where(other => [other.is(dance)]).count.is(0);

const performs = (dance: RecordOf<'Dances'>) => tick(student.Dances.linked(dance), dance.NameOfDance);

export default screen('studentDancesMismatch', () => ({
  top: appBar('Dances', arrowBack),
  body: [
    when(
      performsInOthers,
      warning([...nameOf(student), "\u00a0performs in these dances but is not a member of dances' class. Please correct if necessary."]),
      list(student.Dances, { gap: 0, each: dance => when(isOther(dance), recordRow(dance.Photo, dance.NameOfDance, undefined, performs(dance))) }),
    ),
    heading(['Classes of ', ...nameOf(student)]),
    list(student.Classes, {
      gap: 16,
      each: c =>
        column(
          {},
          label(c.NameOfClassGroup, { fontWeight: '600' }),
          list(c.Dances, { called: 'class-dances', gap: 0, each: dance => row({ minHeight: 44 }, label(dance.NameOfDance, {}, { flex: 1 }), performs(dance)) }),
          when(c.Dances.count.is(0), caption('No dances so far')),
        ),
      quiet: true,
      empty: 'No classes so far',
    }),
    button('Finish', openFinished('studentDetails')),
  ],
}));
