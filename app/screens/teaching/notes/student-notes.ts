import { back, open, push, remove } from '../../../builders/actions.ts';
import { appBar, arrowBack, tabBar } from '../../../builders/bars.ts';
import { createForm, editForm } from '../../../builders/form.ts';
import { simpleList } from '../../../builders/lists.ts';
import { nameOf } from '../../../builders/names.ts';
import { appBarFor } from '../../../builders/roleBar.ts';
import { except, only } from '../../../builders/roles.ts';
import { screen } from '../../../builders/screen.ts';
import { created, given, user } from '../../../builders/sources.ts';
import { submitLook } from '../submit-look.ts';

const student = given('Students');
const note = given('NoteEntries');
const guardians = student.Users.where(someone => [someone.IsGuardian.isTrue]);
const look = { placeholder: 'Enter note 1...', required: true, multiline: true } as const;

const notes = (called: string, right?: { readonly icon: 'edit'; readonly onPress: ReturnType<typeof open> }) =>
  simpleList(student.NoteEntries, {
    called,
    by: one => one.CreatedAt,
    newestFirst: true,
    paged: true,
    header: nameOf(student),
    // Staff read the rest in the form. Others have no other place for it.
    each: one => ({ title: one.Note1, titleRows: right ? 3 : 0, text: one.CreatedAt.as('absoluteDate'), picture: student.Headshot, right }),
    empty: 'No Notes at this time.',
  });

export const studentNotes = [
  screen('studentNotes', () => ({
    top: appBarFor('staff', 'Student Notes', arrowBack, 'add', open('createNoteToParent')),
    body: [only('staff', notes('written', { icon: 'edit', onPress: open('editStudentNote') })), except('staff', notes('received'))],
  })),
  screen('createNoteToParent', () => ({
    top: appBar('Create Note to Parent', arrowBack),
    body: createForm('NoteEntries', {
      fields: [['Note1', { label: 'Note to Parent/Guardian', ...look }]],
      hidden: { Studio: user.Studio, Student: student, ParentNote: true },
      submit: ['CREATE NOTE', push(guardians, ['New note regarding\u00a0', ...nameOf(student)], created('NoteEntries').Note1, 'studentNotes', student), back],
      submitLook,
    }),
  })),
  screen('editStudentNote', () => ({
    top: appBar('Edit Student Note', arrowBack),
    body: editForm(note, {
      fields: [['Note1', { label: 'Note to Parent', ...look }]],
      hidden: { AuthorRecipientUser: user, Student: student, Studio: user.Studio, ParentNote: true },
      submit: ['UPDATE NOTE', back],
      submitLook,
    }),
    bottom: tabBar([['Delete', 'delete-forever', [remove(note), back]]]),
  })),
];
