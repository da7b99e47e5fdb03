import { adding, open, update } from '../../builders/actions.ts';
import { appBar, arrowBack, tabBar } from '../../builders/bars.ts';
import { searchBox, simpleList } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { divider, headline, label, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, ownStudio } from '../../builders/sources.ts';

const account = given('Users');

export default screen('studentList', () => ({
  top: appBar('Student List', arrowBack),
  body: [
    headline(account.FullName),
    when(account.ParticipatingStudents.hasValue, label([account.ParticipatingStudents, '\n'])),
    label(['Select Student(s) to link to\u00a0', account.FullName]),
    divider,
    searchBox('Enter Text'),
    simpleList('Students', {
      where: student => [ownStudio(student)],
      search: student => [student.Name, student.LastName],
      by: student => student.LastName,
      paged: true,
      each: student => ({
        title: nameOf(student),
        picture: student.Headshot,
        toggle: account.Students.linked(student),
        onToggle: { on: update(account, { SelectedStudent: adding(student) }) },
      }),
    }),
  ],
  bottom: tabBar([['Update', 'system-update', open('usersHub')]]),
}));
