import { appBar, arrowBack } from '../../../builders/bars.ts';
import { colors } from '../../../builders/colors.ts';
import { list } from '../../../builders/lists.ts';
import { nameOf } from '../../../builders/names.ts';
import { caption, column, heading, label, row, section, when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given, type RecordOf } from '../../../builders/sources.ts';
import { presence } from './presence.ts';

const student = given('Students');

const lesson = (one: RecordOf<'AttendanceRecords'>) =>
  section(
    { borderColor: colors.line, borderWidth: 1 },
    { gap: 4, padding: 12 },
    row({}, label(one.Date.as('dateOnlyAbsolute'), { fontSize: 14, fontWeight: '700', color: colors.quiet }, { flex: 1 }), presence(one)),
    when(one.DressCodeNote.hasValue, caption(one.DressCodeNote, { fontWeight: '500', color: '@secondary' })),
  );

export default screen('studentAttendanceHistory', () => ({
  top: appBar('Attendance History', arrowBack),
  body: [
    label(nameOf(student), { fontWeight: '700' }),
    list(student.Classes, {
      by: c => c.NameOfClassGroup,
      gap: 16,
      each: c =>
        column(
          { gap: 8 },
          heading(c.NameOfClassGroup),
          list(student.AttendanceRecords, { called: 'records', where: one => [one.Class.is(c)], by: one => one.DateTime, newestFirst: true, each: lesson }),
        ),
    }),
  ],
}));
