import { appBar, close } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { simpleList } from '../../builders/lists.ts';
import { detail, pill } from '../../builders/notes.ts';
import { heading, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { studentLine } from '../../builders/subjects.ts';
import { classDances, classHead, schedule } from './class-parts.ts';

const theClass = given('Classes');

export default screen('classDetails', () => ({
  top: appBar('Class Details', close),
  body: [
    classHead(theClass, schedule(theClass), when(theClass.ClassSetupComplete.isTrue, pill('Active', colors.active))),
    detail('Instructor', theClass.NameOfInstructor),
    heading(theClass.Dances.counted('dance', 'dances')),
    classDances(theClass),
    heading(theClass.Students.counted('student', 'students')),
    simpleList(theClass.Students, {
      by: student => student.FirstName,
      paged: true,
      each: studentLine,
      quiet: true,
      empty: 'No students so far',
    }),
  ],
}));
