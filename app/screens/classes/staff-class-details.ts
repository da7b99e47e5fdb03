import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { outlined } from '../../builders/library.ts';
import { simpleList } from '../../builders/lists.ts';
import { detail } from '../../builders/notes.ts';
import { heading } from '../../builders/objects.ts';
import { only } from '../../builders/roles.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { classDances, classHead, linksAndNotes, schedule, studentLine } from './class-parts.ts';

const theClass = given('Classes');

export default screen('staffClassDetails', () => ({
  top: appBar('Class', arrowBack),
  body: [
    classHead(theClass, schedule(theClass)),
    detail('Location', theClass.Location),
    detail('Instructor', theClass.NameOfInstructor),
    linksAndNotes(theClass),
    heading(theClass.Dances.counted('dance', 'dances')),
    classDances(theClass, only('staff', open('selectDancePerformersByClass'))),
    only('staff', outlined('Manage dances', open('staffDanceSelection'))),
    heading(theClass.Students.counted('student', 'students')),
    simpleList(theClass.Students, {
      where: student => [student.InactiveStudent.isFalse],
      by: student => student.LastName,
      paged: true,
      each: studentLine,
      empty: 'No students so far',
    }),
  ],
}));
