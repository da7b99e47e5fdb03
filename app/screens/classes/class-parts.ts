import type { Actions } from '../../builders/actions.ts';
import { simpleList } from '../../builders/lists.ts';
import { detail, link, subject } from '../../builders/notes.ts';
import { caption, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import type { Row } from '../../builders/sources.ts';

/** Tells at the top of a page which class it is about. */
export const classHead = (theClass: Row<'Classes'>, ...more: Pieces[]) => subject(theClass.ClassPicture, theClass.NameOfClassGroup, ...more);

/** Its day and time, as far as they are known. */
export const schedule = ({ DayOfClass, TimeOfClass }: Row<'Classes'>) => [
  when(TimeOfClass.isEmpty, caption(DayOfClass)),
  when(TimeOfClass.hasValue, caption([DayOfClass, '\u00a0-\u00a0', TimeOfClass])),
];

export const linksAndNotes = (theClass: Row<'Classes'>) => [
  link('Video link', theClass.VideoLink),
  link('Video file', theClass.LinkToVideo.address),
  detail('Notes', theClass.MiscNotesOrLink),
];

export const classDances = (theClass: Row<'Classes'>, tap?: Actions) =>
  simpleList(theClass.Dances, {
    by: dance => dance.NameOfDance,
    line: dance => ({ title: dance.NameOfDance, picture: dance.Photo, tap }),
    empty: 'No dances so far',
  });

/** How a student stands in a list. */
export const studentLine = (student: Row<'Students'>) => ({ title: [student.FirstName, ' ', student.LastName], picture: student.Headshot });
