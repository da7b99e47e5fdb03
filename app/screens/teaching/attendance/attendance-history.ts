import { open } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { caption, heading, label } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given } from '../../../builders/sources.ts';
import { table } from '../../../builders/tables.ts';

const theClass = given('Classes');

export default screen('attendanceHistory', () => ({
  top: appBar('Attendance History', arrowBack),
  body: [
    label(theClass.NameOfClassGroup, { fontWeight: '600' }),
    caption('To edit or make notes on an attendance record, click on row.\u00a0'),
    table(theClass.AttendanceRecords, {
      called: 'attendance',
      by: one => one.Date,
      newestFirst: true,
      tap: open('editAttendanceRecord'),
      columns: one => [
        ['Date/Time', one.DateTime.as('absoluteDatetime'), { columnWidth: 'narrow' }],
        ['Name of Student', one.NameOfStudent, { columnAlignment: 'center' }],
        ['Present', one.Present, { columnWidth: 'narrow', columnAlignment: 'right' }],
      ],
      empty: ['Attendance', 'No Attendance taken at this time.'],
    }),
    heading('Dress Code Issues'),
    table(theClass.AttendanceRecords, {
      called: 'dress-code',
      where: one => [one.DressCodeIssue.isTrue],
      by: one => one.DateTime,
      newestFirst: true,
      columns: one => [
        ['Date', one.Date.as('dateOnlyAbsolute'), { columnWidth: 'narrow', columnAlignment: 'left' }],
        ['Name of Student', one.NameOfStudent],
        ['Dress Code Note', one.DressCodeNote, { columnWidth: 'narrow', textLength: 'noMax' }],
      ],
      empty: ['Dress Code Issues', 'No Dress Code issues at this time.'],
    }),
  ],
}));
