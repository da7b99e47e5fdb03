import { type Actions, back, remove, update } from '../../../builders/actions.ts';
import { appBar, close, lightBar } from '../../../builders/bars.ts';
import { createForm, editForm, type FormOptions, required } from '../../../builders/form.ts';
import { divider } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given, user } from '../../../builders/sources.ts';
import { inTwoTaps } from '../../../builders/steps.ts';
import type { ScreenKey } from '../../../registry/screen-keys.ts';
import { fileComment } from './file-comment.ts';

const document = given('Documents');
type Options = FormOptions<'Documents'>;
const withFile: Options['fields'] = [
  ['Title', required],
  ['Document', required],
];

interface Edit extends Pick<Options, 'fields' | 'hidden'> {
  readonly title: string;
  readonly button: string;
  readonly saved?: Actions;
}
/** Opened at step 1, for the deletion takes two taps. */
const edit = (key: ScreenKey, { title, button, saved = [], ...form }: Edit) =>
  screen(key, () => ({
    statusBar: 'hidden',
    top: appBar(title, close, undefined, lightBar),
    body: [editForm(document, { ...form, submit: ['SAVE CHANGES', saved, back] }), divider, inTwoTaps(button, remove(document), back)],
  }));
const script = { title: 'Edit Script', button: 'Delete script' };

export const documentForms = [
  edit('eventScriptUrlEdit', {
    ...script,
    fields: [
      ['Title', required],
      ['ExternalURL', { placeholder: 'Enter URL (in Google Docs, etc.)', ...required }],
    ],
  }),
  edit('eventScriptFileEdit', { ...script, fields: withFile, saved: update(document, { Comment: fileComment(document.Document) }) }),
  // A document that was a link opens its file from now on.
  edit('eventDocumentEdit', { title: 'Edit Document', button: 'Delete Document', fields: withFile, hidden: { UsesExternalURL: false } }),
  screen('eventDocumentAdd', () => ({
    statusBar: 'hidden',
    top: appBar('Add Document', close, undefined, lightBar),
    body: createForm('Documents', {
      fields: withFile,
      hidden: { Event: given('Events'), Studio: user.Studio, Hidden: false },
      submit: ['ADD DOCUMENT', back],
    }),
  })),
];
