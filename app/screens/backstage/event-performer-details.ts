import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { outlined } from '../../builders/library.ts';
import { nameOf } from '../../builders/names.ts';
import { subject } from '../../builders/notes.ts';
import { centred, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { studentFacts } from '../../builders/studentFacts.ts';

const performer = given('EventPerformers');
const student = performer.Student;

export default screen('eventPerformerDetails', () => ({
  top: appBar('Performer', arrowBack),
  body: [
    subject(student.Headshot, nameOf(performer)),
    // A past event keeps the names of students who were deleted.
    when(student.ID.isEmpty, centred('No longer a student of the studio')),
    when(student.ID.hasValue, studentFacts(student), outlined("Student's users", open('studentUsers'), { icon: 'people-outline' })),
  ],
}));
