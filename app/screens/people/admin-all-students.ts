import { open } from '../../builders/actions.ts';
import { appBar } from '../../builders/bars.ts';
import { openListed } from '../../builders/finished.ts';
import { outlined } from '../../builders/library.ts';
import { list, recordRow, searchBox } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { caption, heading, headline, sideBySide, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { all, hoursAgo, ownStudio, type RecordOf, typed, user } from '../../builders/sources.ts';

const students = all('Students').where(student => [ownStudio(student)]);
const recent = students.where(student => [student.CreatedAt.after(hoursAgo(12))]);

const named = recent.where(student => [student.LastName.hasValue]);
const nameAt = (end: 'asc' | 'desc') => named.by(student => student.LastName, end).first(1).each.LastName;
/** The stretch of the alphabet in which the recent ones lie: to compare their names, the whole studio needn't be sent. */
const near = students.where(student => [student.LastName.between(nameAt('asc'), nameAt('desc'))]);
/** Perhaps the same child twice. */
const namesake = ({ FirstName, LastName }: RecordOf<'Students'>) =>
  when(near.where(other => [other.FirstName.is(FirstName), other.LastName.is(LastName)]).count.over(1), caption('Same name'));

const shared = { search: (student: RecordOf<'Students'>) => [student.Name], paged: true, tap: openListed('studentDetails') };

export default screen('adminAllStudents', () => ({
  top: appBar('All Students', ['arrow-back', open('adminHome')], ['add', open('performerAdd', 'FLOAT_UP')]),
  body: [
    headline(students.counted('student', 'students')),
    sideBySide(outlined('Inactive', open('inactiveStudents')), when(user.IsOwner.isTrue, outlined('Import status', open('spreadsheetImportStatus')))),
    searchBox(),
    // "No Results" here would stand above those whom a search does find.
    when(
      recent.where(student => [student.Name.contains(typed('search'))]).count.over(0),
      heading('Recently added'),
      list(recent, {
        ...shared,
        called: 'recent',
        by: student => student.Name,
        each: student => recordRow(student.Headshot, nameOf(student), undefined, namesake(student)),
      }),
    ),
    heading('Active students'),
    list(students, {
      ...shared,
      called: 'active',
      where: student => [student.InactiveStudent.isFalse],
      by: student => student.LastName,
      each: student => recordRow(student.Headshot, nameOf(student)),
      empty: 'No students so far',
    }),
  ],
}));
