import { type Actions, open } from '../../builders/actions.ts';
import { openListed } from '../../builders/finished.ts';
import { panel } from '../../builders/hub.ts';
import { simpleList } from '../../builders/lists.ts';
import { detail, link, subject } from '../../builders/notes.ts';
import { caption, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { only } from '../../builders/roles.ts';
import { type RecordOf, saysSomething } from '../../builders/sources.ts';
import { danceLine } from '../../builders/subjects.ts';

/** Tells at the top of a page which class it is about. */
export const classHead = (theClass: RecordOf<'Classes'>, ...more: Pieces[]) => subject(theClass.ClassPicture, theClass.NameOfClassGroup, ...more);

/** Its day and time, as far as they are known. */
export const schedule = ({ DayOfClass, TimeOfClass }: RecordOf<'Classes'>) =>
  when(saysSomething([DayOfClass, TimeOfClass]), caption([DayOfClass, ' ', TimeOfClass]));

export const linksAndNotes = (theClass: RecordOf<'Classes'>) => [
  link('Video link', theClass.VideoLink),
  link('Video file', theClass.LinkToVideo.address),
  detail('Notes', theClass.MiscNotesOrLink),
];

/** What those who teach it do with a class, week after week. */
export const teaching = [
  only(
    'assistants',
    panel(
      'Attendance and reports',
      ['Take attendance', 'event-available', 'takeAttendance'],
      ['Attendance history', 'history', 'attendanceHistory'],
      ['Progress reports', 'grading', openListed('classProgressReports'), { role: 'staff' }],
    ),
  ),
  only(
    'assistants',
    panel(
      'Notes',
      ['Class notes', 'sticky-note-2', 'classNotes'],
      ['Instructor notes', 'co-present', 'instructorNotes', { role: 'staff' }],
      ['Assistant notes', 'supervisor-account', 'assistantNotes'],
    ),
  ),
];

export const classDances = (theClass: RecordOf<'Classes'>, tap?: Actions) =>
  simpleList(theClass.Dances, {
    by: dance => dance.NameOfDance,
    each: dance => ({ ...danceLine(dance), tap }),
    quiet: true,
    empty: 'No dances so far',
  });

/** Ticked while the student is in the class. Whoever leaves it still performs in its dances, until somebody has looked at them. */
export const enrolment = (student: RecordOf<'Students'>, theClass: RecordOf<'Classes'>) => ({
  toggle: student.Classes.linked(theClass),
  onToggle: { off: when(theClass.Dances.each.Students.holds(student), open('classStudentRemove', 'MODAL')) },
});
