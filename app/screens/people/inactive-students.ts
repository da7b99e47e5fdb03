import { remove, update } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { atEdge, material, outlined } from '../../builders/library.ts';
import { list, recordRow, searchBox } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { caption, centred, column, label, orElse, section, sideBySide, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { all, ownStudio, type RecordOf, user } from '../../builders/sources.ts';

const activate = (student: RecordOf<'Students'>) => update(student, { InactiveStudent: false });
const students = all('Students').where(student => [ownStudio(student)]);

export default screen('inactiveStudents', () => ({
  top: appBar('Inactive Students', arrowBack),
  body: [
    centred('Select the Student to activate.'),
    searchBox(),
    when(
      students.count.over(0),
      list('Students', {
        where: student => [student.Studio.OrganizationCode.is(user.CompanyCode), student.InactiveStudent.isTrue],
        search: student => [student.Name],
        by: student => student.Name,
        paged: true,
        polled: true,
        empty: 'No inactive students',
        each: student =>
          recordRow(
            orElse(student.Headshot, 'noHeadshot'),
            nameOf(student),
            undefined,
            material('IconToggle', {
              label: nameOf(student),
              toggleSize: 24,
              inactiveIcon: 'check-box-outline-blank',
              inactiveColor: '#bbb',
              activeIcon: 'check-box',
              activeColor: '@primary',
              activeActions: activate(student),
              layout: atEdge,
            }),
          ),
      }),
    ),
    when(
      user.PreviewAccess.isTrue,
      list(user.Studio.Students, {
        called: 'preview',
        where: student => [student.InactiveStudent.isTrue],
        by: student => student.LastName,
        paged: true,
        each: student =>
          section(
            { backgroundColor: '@background', shadow: { y: 2, size: 8, color: 'rgba(43, 26, 38, 0.12)' }, borderRadius: 10 },
            { gap: 12, padding: 12 },
            column({}, label(nameOf(student)), caption('Inactive')),
            sideBySide(outlined('Activate', activate(student)), outlined('Delete', remove(student), { primaryColor: '@secondary' })),
          ),
      }),
    ),
  ],
}));
