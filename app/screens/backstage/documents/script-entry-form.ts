import { back, update, type Values } from '../../../builders/actions.ts';
import { appBar, close, lightBar } from '../../../builders/bars.ts';
import { colors } from '../../../builders/colors.ts';
import { fileInput, input } from '../../../builders/inputs.ts';
import { button } from '../../../builders/library.ts';
import { caption, column, label, when } from '../../../builders/objects.ts';
import type { Piece } from '../../../builders/pieces.ts';
import { screen } from '../../../builders/screen.ts';
import { given, type Test, typed, uploaded } from '../../../builders/sources.ts';
import { either } from '../../../builders/switches.ts';
import { fileComment } from './file-comment.ts';

const script = given('Documents');
const [title, url, file] = [typed('title'), typed('url'), uploaded('file')];
const box = { borderColor: colors.edge, borderWidth: 1, borderRadius: 4 } as const;
const named = (name: string, piece: Piece) => column({ gap: 4 }, label(name, { fontWeight: '500' }), piece);

/** Its content, what is missing, and the button that saves it. Above a field, hints that go away would pull it from under the finger. */
const content = (piece: Piece, { isEmpty, hasValue }: { isEmpty: Test; hasValue: Test }, missing: string, values: Values<'Documents'>) =>
  column(
    { gap: 16 },
    piece,
    column(
      { gap: 4 },
      when(title.isEmpty, caption('A script needs a title.')),
      when(isEmpty, caption(missing)),
      when(
        title.hasValue,
        when(hasValue, column({}, button('Save script', [update(script, { Title: title, Event: given('Events'), Hidden: true, ...values }), back]))),
      ),
    ),
  );

export default screen('scriptEntryForm', () => ({
  top: appBar('Add Script', close, undefined, lightBar),
  body: [
    either('File', script.UsesExternalURL, 'Link'),
    named('Title', input('title', { placeholder: 'Enter title...', label: 'Title', ...box })),
    when(
      script.UsesExternalURL.isTrue,
      content(
        named('External URL', input('url', { placeholder: 'Enter URL (in Google Docs, etc.)', label: 'External URL', ...box })),
        url,
        'Enter the address at which everybody can read it.',
        { ExternalURL: url },
      ),
    ),
    when(
      script.UsesExternalURL.isFalse,
      // While the file is on its way, only its name is known.
      content(named('Document', fileInput('file', 'Document')), { isEmpty: file.filename.isEmpty, hasValue: file.address.hasValue }, 'A script needs a file.', {
        Document: file,
        Comment: fileComment(file),
      }),
    ),
  ],
}));
