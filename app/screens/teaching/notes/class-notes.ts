import { type Actions, back, open, push } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { createForm, required } from '../../../builders/form.ts';
import { icon, outlined } from '../../../builders/library.ts';
import { list } from '../../../builders/lists.ts';
import { info } from '../../../builders/notes.ts';
import { caption, column, divider, label, round, row, when } from '../../../builders/objects.ts';
import type { Pieces } from '../../../builders/pieces.ts';
import { appBarFor } from '../../../builders/roleBar.ts';
import { only } from '../../../builders/roles.ts';
import { screen } from '../../../builders/screen.ts';
import { given, type One, type RecordOf, user } from '../../../builders/sources.ts';
import type { ScreenKey } from '../../../registry/screen-keys.ts';
import { submitLook } from '../submit-look.ts';

const theClass = given('Classes');

const noteRow = (note: RecordOf<'NoteEntries'>) =>
  column(
    { marginRight: -16 },
    row(
      { gap: 12, minHeight: 59, paddingVertical: 8, paddingRight: 16 },
      round(theClass.ClassPicture, 40),
      column({ flex: 1, gap: 2 }, label(note.Note1, { fontWeight: '500' }), caption(note.CreatedAt.as('relativeDate'))),
      only('admins', icon('edit', { onPress: open('editNote') })),
    ),
    { ...divider, layout: { marginLeft: 52 } },
  );

interface Kind {
  readonly kind: 'ClassNote' | 'InstructorNote' | 'AssistantNote';
  readonly title: string;
  /** For whom such notes are written. */
  readonly readers: string;
  readonly form: readonly [key: ScreenKey, title: string];
  /** Whose name is on it, if not the writer's. */
  readonly addressee?: One<'Users'>;
  /** Tells whoever has to know. */
  readonly tell?: Actions;
  readonly more?: Pieces;
}
/** The notes of one kind that a class has, and the form for another one. */
const classNotes = (key: ScreenKey, { kind, title, readers, form, addressee = user, tell = [], more = [] }: Kind) => [
  screen(key, () => ({
    top: appBarFor('admins', title, arrowBack, 'add', open(form[0])),
    body: [
      more,
      only('admins', info(`To create a note for ${readers}, select the gear icon in the upper right hand corner of the screen.`)),
      list(theClass.NoteEntries, {
        where: note => [note[kind].isTrue],
        by: note => note.CreatedAt,
        newestFirst: true,
        paged: true,
        gap: 0,
        each: noteRow,
      }),
    ],
  })),
  screen(form[0], () => ({
    top: appBar(form[1], arrowBack),
    body: createForm('NoteEntries', {
      fields: [['Note1', required]],
      hidden: { AuthorRecipientUser: addressee, Studio: user.Studio, Class: theClass, [kind]: true },
      submit: ['CREATE NOTE', tell, back],
      submitLook,
    }),
  })),
];

const { Assistant: assistant, InstructorsWithUserAccounts: instructor, NameOfClassGroup: name } = theClass;

export const notesOfClasses = [
  ...classNotes('classNotes', {
    kind: 'ClassNote',
    title: 'Class\u00a0 Notes',
    readers: 'your class',
    form: ['createInstructorClassNote', 'Create Class Note'],
  }),
  ...classNotes('instructorNotes', {
    kind: 'InstructorNote',
    title: 'Instructor Notes',
    readers: 'the instructor',
    form: ['createAdminInstructorNotes', 'Create Instructor Notes'],
    tell: push(instructor, 'New Feedback!', ['New note from Admin regarding:', name], 'instructorNotes', theClass),
  }),
  ...classNotes('assistantNotes', {
    kind: 'AssistantNote',
    title: 'Assistant Notes',
    readers: 'the class assistants',
    form: ['createAdminAssistantNotes', 'Create Assistant Notes'],
    addressee: assistant,
    tell: push(assistant, 'New Assistant Note', ['You have a new Assistant Note for\u00a0', name, '.'], 'assistantNotes', theClass),
    more: only('staff', when(user.PreviewAccess.isTrue, outlined('Attach Assistants', open('linkAssistant'), { sizing: 'small', shadow: false }))),
  }),
];
