import { appBar, arrowBack } from '../../builders/bars.ts';
import { openListed } from '../../builders/finished.ts';
import { list, searchBox } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { caption, column, label, pressable, round, row, underline, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';
import { studentsByName } from '../../builders/subjects.ts';
import { tick } from '../../builders/switches.ts';
import { performersSettled } from './settled.ts';

const event = given('Events');

export default screen('eventAllStudents', () => ({
  top: appBar('All Students', arrowBack),
  follows: event,
  body: [
    performersSettled,
    searchBox(),
    list(user.Studio.Students, {
      ...studentsByName,
      paged: true,
      each: student => [
        row(
          { gap: 12, alignItems: 'flex-start', paddingBottom: 8 },
          pressable(
            openListed('studentDetails', 'FLOAT_UP'),
            { flex: 1 },
            row(
              { gap: 12, alignItems: 'flex-start' },
              round(student.Headshot, 40),
              column(
                { flex: 1 },
                label(nameOf(student), { fontWeight: '600' }),
                caption('Classes:'),
                list(student.Classes, { gap: 0, each: c => caption(['-\u00a0', c.NameOfClassGroup]) }),
                when(student.Classes.where(c => [c.Events.holds(event)]).count.is(0), caption('No classes in this Event', { color: 'rgba(253, 89, 0, 1)' })),
              ),
            ),
          ),
          when(event.PerformersStepDone.isFalse, tick(student.Events.linked(event), [student.FirstName, ' ', student.LastName])),
        ),
        underline(52),
      ],
      empty: 'No students so far',
    }),
  ],
}));
