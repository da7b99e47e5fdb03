import { open, run } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { startKeyedJob } from '../../builders/jobs.ts';
import { button } from '../../builders/library.ts';
import { list, simpleList } from '../../builders/lists.ts';
import { info, subject } from '../../builders/notes.ts';
import { centred, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, type RecordOf, user } from '../../builders/sources.ts';
import { studentLine } from '../../builders/subjects.ts';
import { performersSettled } from './settled.ts';

const [event, theClass] = [given('Events'), given('Classes')];
const { PerformersStepDone: isSettled } = event;
const students = { by: (student: RecordOf<'Students'>) => student.LastName, paged: true, empty: 'No students so far' };
const performers = theClass.Students.where(student => [student.Events.holds(event)]);

const addAll = startKeyedJob(
  'Adding Students of a Class to the Event ',
  [user.Email, '-', event.ID, '-', theClass.ID],
  ids => run('addStudentsOfClass', { ...ids, class: theClass.ID }),
  open('eventPerformersStudentsBulkAdd', 'MODAL'),
);

export default screen('eventClassPerformersSelect', () => ({
  top: appBar('Select Performers', arrowBack),
  follows: event,
  body: [
    subject(
      theClass.ClassPicture,
      theClass.NameOfClassGroup,
      centred(['Students: ', theClass.Students.count.grouped]),
      centred(performers.counted('Performer', 'Performers')),
    ),
    performersSettled,
    when(isSettled.isFalse, button('Add all', addAll)),
    list(event.Jobs, {
      where: job => [job.JobKey.is(user.CurrentJobKey)],
      by: job => job.UpdatedAt,
      newestFirst: true,
      first: 1,
      polled: true,
      each: job => when(job.Count.is(1), info('Students are being added to the event.')),
    }),
    when(
      isSettled.isFalse,
      simpleList(theClass.Students, { ...students, called: 'offered', each: student => ({ ...studentLine(student), toggle: student.Events.linked(event) }) }),
    ),
    when(isSettled.isTrue, simpleList(performers, { ...students, called: 'settled', each: studentLine, empty: 'No performers so far' })),
  ],
}));
