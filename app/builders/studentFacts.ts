import { simpleList } from './lists.ts';
import { detail } from './notes.ts';
import { caption, column, heading, round, row, when } from './objects.ts';
import type { Pieces } from './pieces.ts';
import { only } from './roles.ts';
import type { RecordOf } from './sources.ts';
import { danceLine } from './subjects.ts';

/** Whom to call about a student, what to mind, and where they dance. */
export const studentFacts = (student: RecordOf<'Students'>): Pieces => [
  heading('Guardian'),
  row(
    { gap: 16 },
    round(student.GuardianPhoto, 64),
    column(
      { flex: 1, gap: 8 },
      detail('Name', [student.GuardianContactName]),
      detail('Phone number', [student.GuardianContactNumber]),
      // Others aren't given the number.
      only('crew', when(student.GuardianContactNumber.isEmpty, caption('No phone number so far'))),
      detail('Email', [student.GuardianContactEmail]),
    ),
  ),
  detail('Notes', [student.Notes]),
  heading(student.Classes.counted('class', 'classes')),
  simpleList(student.Classes, {
    by: c => c.NameOfClassGroup,
    each: c => ({ title: c.NameOfClassGroup, picture: c.ClassPicture }),
    quiet: true,
    empty: 'No classes so far',
  }),
  heading(student.Dances.counted('dance', 'dances')),
  simpleList(student.Dances, { by: dance => dance.NameOfDance, each: danceLine, quiet: true, empty: 'No dances so far' }),
];
