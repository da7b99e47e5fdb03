import { type Actions, create, open, openLink } from '../../../builders/actions.ts';
import type { BarIcon } from '../../../builders/bars.ts';
import { added, eventList } from '../../../builders/eventLists.ts';
import { simpleList } from '../../../builders/lists.ts';
import { pill } from '../../../builders/notes.ts';
import { asset, orElse, when } from '../../../builders/objects.ts';
import type { Piece } from '../../../builders/pieces.ts';
import { given, type Phrase, type RecordOf, user } from '../../../builders/sources.ts';
import { goToStep, openAt } from '../../../builders/steps.ts';
import type { ScreenKey } from '../../../registry/screen-keys.ts';

type Document = RecordOf<'Documents'>;
const event = given('Events');

interface Kind {
  readonly documents: typeof event.Documents;
  readonly words: readonly [one: string, many: string];
  readonly none: string;
  readonly empty: string;
  readonly text?: (document: Document) => Phrase;
}
/** The flag "Hidden" makes a document a script. */
const scripts: Kind = {
  documents: event.Documents.where(one => [one.Hidden.isTrue]),
  words: ['Script', 'Scripts'],
  none: 'No Scripts added so far',
  empty: '\n\n\nNo Script Documents has been added so far',
  text: one => one.Comment,
};
const others: Kind = {
  documents: event.Documents.where(one => [one.Hidden.isFalse]),
  words: ['document', 'documents'],
  none: 'No documents added so far',
  empty: '\n\n\nNo Documents has been added so far',
};

interface Look {
  readonly title: string;
  readonly left?: BarIcon;
  readonly add?: Actions;
  /** What the button at the end of a row does. */
  readonly edit?: Actions | ((document: Document) => Actions);
  readonly badge?: Piece;
  readonly search?: string;
  readonly picture?: (document: Document) => ReturnType<typeof asset>;
}
const documentList = (
  key: ScreenKey,
  { documents, words, none, empty, text }: Kind,
  { title, left, add, edit, badge, search, picture = () => asset('noPicture') }: Look,
) =>
  eventList(key, {
    title,
    left,
    right: add && ['add', add],
    count: added(documents, ...words),
    none: [documents.count, none],
    badge,
    search,
    body: () =>
      simpleList(documents, {
        search: search ? one => [one.Title] : undefined,
        by: one => one.Title,
        paged: true,
        each: one => ({
          title: one.Title,
          text: text?.(one),
          picture: picture(one),
          tap: [when(one.UsesExternalURL.isFalse, openLink(one.Document.address)), when(one.UsesExternalURL.isTrue, openLink(one.ExternalURL))],
          right: edit && { icon: 'edit', onPress: typeof edit === 'function' ? edit(one) : edit },
        }),
        empty,
      }),
  });

const toCheck = (text: string) => pill(text, '@primaryLight');
const scriptsToCheck = when(event.ScriptStepDone.isTrue, toCheck('Check Scripts'));

export const documentLists = [
  documentList('script', scripts, { title: 'Script', badge: scriptsToCheck }),
  documentList('eventScriptsList', scripts, {
    title: 'Event Scripts',
    badge: scriptsToCheck,
    search: 'Filter by Script Name',
    // It joins the event when its form is saved: one that is left there shows nowhere.
    add: [create('Documents', { Studio: user.Studio }), open('scriptEntryForm', 'FLOAT_UP')],
    edit: one => [
      goToStep(1),
      when(one.UsesExternalURL.isTrue, open('eventScriptUrlEdit', 'FLOAT_UP')),
      when(one.UsesExternalURL.isFalse, open('eventScriptFileEdit', 'FLOAT_UP')),
    ],
  }),
  documentList('eventDocuments', others, {
    title: 'Event Documents',
    badge: toCheck('Check Docs'),
    search: 'Filter by Document Name',
    left: ['arrow-back', open('eventSetupHub', 'SLIDE_RIGHT')],
    add: open('eventDocumentAdd', 'FLOAT_UP'),
    edit: openAt(1, 'eventDocumentEdit', 'FLOAT_UP'),
  }),
  documentList('additionalInformation', others, {
    title: 'Additional Information',
    search: 'Filter by Document Name',
    picture: one => orElse(one.Studio.CompanyLogo, 'noPicture'),
  }),
];
