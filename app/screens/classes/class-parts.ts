import { type Actions, open } from '../../builders/actions.ts';
import { simpleList } from '../../builders/lists.ts';
import { detail, link, subject } from '../../builders/notes.ts';
import { caption, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import type { RecordOf } from '../../builders/sources.ts';

/** Tells at the top of a page which class it is about. */
export const classHead = (theClass: RecordOf<'Classes'>, ...more: Pieces[]) => subject(theClass.ClassPicture, theClass.NameOfClassGroup, ...more);

/** Its day and time, as far as they are known. */
export const schedule = ({ DayOfClass, TimeOfClass }: RecordOf<'Classes'>) => [
  when(TimeOfClass.isEmpty, caption(DayOfClass)),
  when(TimeOfClass.hasValue, caption([DayOfClass, '\u00a0-\u00a0', TimeOfClass])),
];

export const linksAndNotes = (theClass: RecordOf<'Classes'>) => [
  link('Video link', theClass.VideoLink),
  link('Video file', theClass.LinkToVideo.address),
  detail('Notes', theClass.MiscNotesOrLink),
];

export const classDances = (theClass: RecordOf<'Classes'>, tap?: Actions) =>
  simpleList(theClass.Dances, {
    by: dance => dance.NameOfDance,
    each: dance => ({ title: dance.NameOfDance, picture: dance.Photo, tap }),
    empty: 'No dances so far',
  });

/** How a student stands in a list. */
export const studentLine = (student: RecordOf<'Students'>) => ({ title: [student.FirstName, ' ', student.LastName], picture: student.Headshot });

/** Ticked while the student is in the class. Whoever leaves it still performs in its dances, until somebody has looked at them. */
export const enrolment = (student: RecordOf<'Students'>, theClass: RecordOf<'Classes'>) => ({
  toggle: student.Classes.linked(theClass),
  onToggle: { off: when(theClass.Dances.each.Students.holds(student), open('classStudentRemove', 'MODAL')) },
});
