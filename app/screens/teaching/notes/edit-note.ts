import { back, remove, type Values } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { editForm, required } from '../../../builders/form.ts';
import { danger } from '../../../builders/library.ts';
import { when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given, user } from '../../../builders/sources.ts';
import { submitLook } from '../submit-look.ts';

const note = given('NoteEntries');

const form = (called: string, hidden: Values<'NoteEntries'>) =>
  editForm(note, { called, fields: [['Note1', required]], hidden, submit: ['UPDATE NOTE', back], submitLook });

export default screen('editNote', () => ({
  top: appBar('Edit Note', arrowBack),
  body: [
    // It carries the name of the assistant whom it is for, and the others that of whoever wrote last.
    when(note.AssistantNote.isTrue, form('assistant-note', {})),
    when(note.AssistantNote.isFalse, form('note', { AuthorRecipientUser: user })),
    danger('Delete', [remove(note), back], { type: 'outlined', icon: 'delete' }),
  ],
}));
