import { appBar, arrowBack } from '../../builders/bars.ts';
import { searchBox, simpleList } from '../../builders/lists.ts';
import { label } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, ownStudio } from '../../builders/sources.ts';
import { studentLine, studentsByName } from '../../builders/subjects.ts';
import { classHead, enrolment } from './class-parts.ts';

const theClass = given('Classes');

export default screen('classStudentsManage', () => ({
  top: appBar('Manage Students', arrowBack),
  body: [
    classHead(theClass, label(theClass.Students.counted('student', 'students'))),
    searchBox(),
    simpleList('Students', {
      where: student => [
        [ownStudio(student), student.InactiveStudent.isFalse],
        [ownStudio(student), student.Classes.holds(theClass)],
      ],
      ...studentsByName,
      paged: true,
      each: student => ({ ...studentLine(student), ...enrolment(student, theClass) }),
      empty: 'No students so far',
    }),
  ],
}));
