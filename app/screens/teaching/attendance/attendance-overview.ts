import { open } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { list, recordRow, searchBox } from '../../../builders/lists.ts';
import { nameOf } from '../../../builders/names.ts';
import { info, subject } from '../../../builders/notes.ts';
import { caption, column, heading, label, orElse, row, underline, when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { all, given, type RecordOf, typed, user } from '../../../builders/sources.ts';
import { presence } from './presence.ts';

const student = given('Students');
const ofStudio = all('Students').where(one => [one.Studio.OrganizationCode.is(user.CompanyCode)]);

const lesson = (one: RecordOf<'AttendanceRecords'>) =>
  column(
    {},
    row(
      { gap: 12, minHeight: 59 },
      column(
        { flex: 1, gap: 2, paddingVertical: 8 },
        label(one.Class.NameOfClassGroup),
        caption(one.Date.as('dateOnlyAbsolute')),
        when(one.DressCodeNote.hasValue, caption(one.DressCodeNote, { color: '@secondary' })),
      ),
      presence(one),
    ),
    underline(),
  );

const students = user.Studio.Students.where(one => [one.Name.contains(typed('search'))]).by(one => one.LastName);

/** Two children of one name are told apart by their pictures, once one knows that there are two. */
function studentRow(one: RecordOf<'Students'>) {
  const namesakes = students.where(other => [other.FirstName.is(one.FirstName), other.LastName.is(one.LastName)]);
  return recordRow(orElse(one.Headshot, 'noHeadshot'), nameOf(one), undefined, when(namesakes.count.over(1), caption('Same name')));
}

export default screen('attendanceOverview', () => ({
  top: appBar('Attendance Overview', arrowBack),
  body: [
    subject(student.Headshot, nameOf(student)),
    list(student.AttendanceRecords, { by: one => one.DateTime, newestFirst: true, gap: 0, each: lesson }),
    heading(ofStudio.counted('student of the studio', 'students of the studio')),
    when(user.ShowInfoHints.isTrue, info('Tap a student to see their attendance in each of their classes.')),
    searchBox(),
    list(students, { paged: true, gap: 0, tap: open('studentAttendanceHistory'), each: studentRow, quiet: true, empty: 'No Results' }),
  ],
}));
