import { actionRow } from '../../../builders/actionRow.ts';
import { open, run } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { colors } from '../../../builders/colors.ts';
import { dayInput, input } from '../../../builders/inputs.ts';
import { icon } from '../../../builders/library.ts';
import { list } from '../../../builders/lists.ts';
import { nameOf } from '../../../builders/names.ts';
import { centred, headline, inRoomOf, orElse, pressable, round, row, section, spokenAs, when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { computed, given, now, ownStudio, picked, type RecordOf, startOfDay, today, typed } from '../../../builders/sources.ts';
import { presence } from './presence.ts';

const theClass = given('Classes');
const day = picked('Date Picker');
/** The same, as it is stored. */
const dayText = typed('Date Picker');
/** What the records of one lesson share: that day. Without any, the screen would ask for all records that the class ever had. */
const tag = typed('Input 7');
/** The chosen day at the present time. Alone it would begin at midnight in Greenwich, and that is the evening before in Chicago. */
const moment = computed('date', 'sum', day, computed('number', 'subtraction', now, startOfDay()));

const taken = theClass.AttendanceRecords.where(one => [one.AttendanceTag.is(tag)]);

const face = (text: string) =>
  section(
    { borderColor: colors.edge, borderWidth: 1, borderRadius: 4 },
    { minHeight: 44, paddingHorizontal: 10, justifyContent: 'center' },
    centred(text, { fontSize: 14, fontWeight: '600', color: '@primary' }),
  );
// Each row has the same buttons: who hears the page has to hear whose it is.
const mark = (student: RecordOf<'Students'>, text: string, present: 'yes' | 'no') =>
  spokenAs(
    [`${text}: `, ...nameOf(student)],
    pressable(run('markAttendance', { class: theClass.ID, student: student.ID, tag, day: dayText, time: moment.as('iso'), present }), {}, face(text)),
  );

function rosterRow(student: RecordOf<'Students'>) {
  const own = taken.where(one => [one.Student.is(student)]);
  const state = (one: RecordOf<'AttendanceRecords'>) => {
    const edit = pressable(
      open('editAttendanceRecord'),
      { alignSelf: 'flex-end' },
      row({ minHeight: 44, paddingLeft: 10 }, presence(one), icon('edit', { iconSize: 20 })),
    );
    return [
      when(one.Present.isTrue, spokenAs(['Edit ', ...nameOf(student), ': Present'], edit)),
      when(one.Present.isFalse, spokenAs(['Edit ', ...nameOf(student), ': Absent'], edit)),
    ];
  };
  return actionRow(
    open('attendanceOverview'),
    round(orElse(student.Headshot, 'noAttendancePicture'), 40),
    // The full name has no blank at which it could wrap.
    [student.FirstName, ' ', student.LastName],
    [],
    // Beside it a name takes the same lines in each state, so no row moves under a thumb.
    inRoomOf(
      row({}, face('Present'), face('Absent')),
      {},
      when(own.count.is(0), row({}, mark(student, 'Present', 'yes'), mark(student, 'Absent', 'no'))),
      when(own.count.over(0), list(own, { called: 'taken', gap: 0, each: state })),
    ),
    { wraps: true },
  );
}

/** That the day's records are on their way, or can't be had, is said once for all rows, and where it moves none of them. */
const arrival = section({ backgroundColor: '@background' }, {}, list(taken, { called: 'day', gap: 0, each: () => [] }));

/** Holds the tag. Nobody sees it or types there. */
const unseen = input('Input 7', { placeholder: 'Tag', defaultValue: dayText }, { position: 'absolute', top: 0, width: 1 });

export default screen('takeAttendance', () => ({
  top: appBar('Take Attendance', arrowBack),
  body: [
    { ...unseen, attributes: { ...unseen.attributes, hidden: true } },
    headline(theClass.NameOfClassGroup),
    dayInput('Date Picker', { placeholder: 'Choose a day', label: 'Day', defaultValue: today }),
    centred(day.as('dateOnlyAbsolute'), { fontWeight: '500' }),
    list(theClass.Students, { where: student => [ownStudio(student)], by: student => student.Name, gap: 0, each: rosterRow, empty: 'No students so far' }),
  ],
  bottom: arrival,
}));
