import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { simpleList } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { caption, heading, label, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, type List } from '../../builders/sources.ts';
import { classHead, enrolment } from './class-parts.ts';

const theClass = given('Classes');
const studio = given('Studios');

const students = (from: List<'Students'>, called: string, empty: string) =>
  simpleList(from, {
    called,
    by: student => student.LastName,
    paged: true,
    each: student => ({ title: nameOf(student), picture: student.Headshot, ...enrolment(student, theClass) }),
    quiet: true,
    empty,
  });

export default screen('manageClassStudents', () => ({
  top: appBar(theClass.NameOfClassGroup, arrowBack, ['search', open('classStudentsManage')]),
  body: [
    classHead(
      theClass,
      label(theClass.Students.counted('student', 'students')),
      when(studio.StartOfDanceSeason.hasValue, caption(['Season start: ', studio.StartOfDanceSeason.as('dateOnlyYearNumberLong')])),
      when(studio.EndOfDanceSeason.hasValue, caption(['Season end: ', studio.EndOfDanceSeason.as('dateOnlyRelative')])),
    ),
    heading('All students'),
    students(studio.Students, 'studio-students', 'No students so far'),
    // Above the others, it would push them away from the finger with every tick.
    heading('In this class'),
    students(theClass.Students, 'class-students', 'No students so far'),
  ],
}));
