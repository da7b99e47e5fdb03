import { at } from './days.ts';
import type { Draft } from './draft.ts';
import type { Person } from './families.ts';
import type { People } from './people.ts';
import type { Lesson } from './teaching.ts';

/** What is written about classes and children, for those whom it concerns. */
export function addDiaries(draft: Draft, Studio: number, { staff, students }: People, lessons: readonly Lesson[]) {
  const [, admin, member, , assistant] = staff as readonly [Person, Person, Person, Person, Person];

  for (const [n, { id: Class, teacher }] of lessons.slice(0, 4).entries()) {
    const note = { Class, Studio, created_at: at(-2 * n - 1, 9) };
    draft.add('NoteEntries', { ...note, Note1: 'Lovely lines! Please count aloud in the first weeks.', InstructorNote: true, AuthorRecipientUser: admin.id });
    draft.add('NoteEntries', {
      ...note,
      Note1: 'Please have the name tags ready.',
      AssistantNote: true,
      AuthorRecipientUser: n % 3 ? teacher.id : assistant.id,
    });
  }
  // The first students are the children of the parent who can sign in.
  for (const [n, Note1] of ['Needs new tap shoes before the show.', 'Was very brave today.'].entries())
    draft.add('NoteEntries', { Note1, ParentNote: true, Student: students[0]!.id, AuthorRecipientUser: member.id, Studio, created_at: at(-3 * n - 2, 18) });

  // A member of the staff whose own child dances here.
  const child = students[5]!;
  draft.change('Users', member.id, { Students: [child.id] });
  for (const { id } of lessons.slice(1, 3)) draft.change('Classes', id, { Student: child.id });

  for (const student of lessons[0]!.students.slice(0, 3)) {
    draft.change('Students', student.id, { EnrollInMetaPerformance: true });
    const entry = { Student: student.id, LoggedBy: admin.id, HydrationNotes: 'Good', NutritionNotes: 'A banana before class' };
    for (const [n, HeartRate] of ['124', '131', '142'].entries())
      draft.add('HealthLogEntries', { ...entry, HeartRate, DateTime: at(-4 - 20 * n, 18), Recommendations: n ? null : 'Ten minutes of stretching a day.' });
  }
}
