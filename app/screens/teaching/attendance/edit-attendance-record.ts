import { back } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { editForm } from '../../../builders/form.ts';
import { label } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given, user } from '../../../builders/sources.ts';
import { submitLook } from '../submit-look.ts';

const record = given('AttendanceRecords');

export default screen('editAttendanceRecord', () => ({
  top: appBar('Edit Attendance Record', arrowBack),
  body: [
    label(record.NameOfStudent, { fontWeight: '700' }),
    editForm(record, {
      fields: ['Present', 'DressCodeIssue', 'DressCodeNote'],
      hidden: { Class: given('Classes'), Studio: user.Studio, Student: record.Student, NameOfStudent: record.NameOfStudent },
      submit: ['UPDATE ATTENDANCE', back],
      submitLook,
    }),
  ],
}));
