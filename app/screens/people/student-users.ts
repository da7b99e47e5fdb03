import { appBar, arrowBack } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { icon } from '../../builders/library.ts';
import { list, searchBox } from '../../builders/lists.ts';
import { centred, column, label, orElse, picture, row, section, when } from '../../builders/objects.ts';
import type { Piece } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { given, type RecordOf, user } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const advice = 'All User assigned to this student are listed below.\u00a0 If the list is empty, then no users have been assigned at this time.';

const userOf = (u: RecordOf<'Users'>) =>
  section(
    { backgroundColor: '@background', borderColor: colors.line, borderWidth: 1, borderRadius: 10 },
    { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
    picture(orElse(u.ProfilePicture, 'noCover'), { width: 64, height: 64 }, { borderRadius: 32 }),
    column(
      { flex: 1 },
      row({}, label(u.FullName, { fontWeight: '700' }, { flexShrink: 1 }), when(u.IsGuardian.isTrue, icon('favorite', { iconColor: '#f50c0c' }))),
      label(u.PhoneNumber),
      label(u.Email, { multiline: false }),
    ),
  );

const studentUsersOf = (key: ScreenKey, title: string, student: RecordOf<'Students'>, shown = (users: Piece) => users) =>
  screen(key, () => ({
    top: appBar(title, arrowBack),
    body: [centred(advice), searchBox('Enter Text'), shown(list(student.Users, { search: u => [u.FullName], by: u => u.FullName, paged: true, each: userOf }))],
  }));

export const additionalGuardians = studentUsersOf('additionalGuardians', "All Student's Users", given('Students'), users =>
  when(user.HideStudentUsers.isFalse, users),
);
export const studentUsers = studentUsersOf('studentUsers', "Student's Users", given('EventPerformers').Student);
