import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { outlined } from '../../builders/library.ts';
import { nameOf } from '../../builders/names.ts';
import { subject } from '../../builders/notes.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { studentFacts } from '../../builders/studentFacts.ts';

const performer = given('EventPerformers');
const student = performer.Student;

export default screen('eventPerformerDetails', () => ({
  top: appBar('Performer', arrowBack),
  body: [subject(student.Headshot, nameOf(performer)), studentFacts(student), outlined("Student's users", open('studentUsers'), { icon: 'people-outline' })],
}));
