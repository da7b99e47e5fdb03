import { type Action, back, openLink, run } from '../../../builders/actions.ts';
import { question } from '../../../builders/cards.ts';
import { placeOf } from '../../../builders/documents.ts';
import { button, outlined, plain } from '../../../builders/library.ts';
import { list } from '../../../builders/lists.ts';
import { info } from '../../../builders/notes.ts';
import { centred, headline, when } from '../../../builders/objects.ts';
import { given, type Moment, user, type Words } from '../../../builders/sources.ts';
import type { ScreenKey } from '../../../registry/screen-keys.ts';
import { attention } from './attention.ts';

const event = given('Events');
const patience = () => info('PDF generation may take few minutes. You can wait or check back later if you prefer.');

/** On whose record a page follows the work. Only the server writes there how far it is. */
const onEvent = { step: event.PDFFlowStep, watched: list('Events', { where: one => [one.is(event)], polled: true, each: patience }) };
const onUser = { step: user.FlowStep, watched: list('Users', { where: one => [one.is(user)], polled: true, each: patience }) };

const ids = { event: event.ID, start: event.StartDateTime.as('absoluteDatetime') };
const byUser = { ...ids, user: user.ID };
const byKey = { ...ids, key: event.EventID };

interface Document {
  readonly title: string;
  /** What it is called in a sentence, before it exists and after that. */
  readonly what: string;
  readonly existing?: string;
  readonly final: string;
  readonly place: string;
  readonly file: Words;
  readonly date: Moment;
  readonly make: Action;
  readonly follow: typeof onEvent | typeof onUser;
}
const pdfPage = (key: ScreenKey, { title, what, existing = what, final, place, file, date, make, follow: { step, watched } }: Document) =>
  question(
    key,
    headline(title),
    when(
      step.is(1),
      when(
        file.isEmpty,
        centred(`PDF version of ${what} hasn't been created yet.`),
        centred(`We recommend generating PDF for the FINAL ${final}`, { fontSize: 14, color: attention }),
        button('Create', make),
      ),
      when(
        file.hasValue,
        centred([`There is an existing PDF version of ${existing}.\n\nThe file has been created on\u00a0`, date.as('absoluteDatetime'), '.']),
        button('Download', [openLink(placeOf(file)), back]),
        outlined('Re-generate', make),
      ),
      plain('Back', back),
    ),
    when(step.is(2), centred('PDF File generation in progress...'), watched, plain('Back', back)),
    when(step.is(3), centred(`PDF File is generated. Please download it from ${place}.`), button('Ok', back)),
  );

const showOrder = 'version of the Show Order.';

export const pdfPages = [
  pdfPage('masterTechPdf', {
    title: 'Master Tech PDF Download',
    what: 'Master Tech',
    final: showOrder,
    place: 'Master Tech page',
    file: event.MasterTechPDFURL,
    date: event.MasterTechPDFURLDate,
    make: run('masterTechPdf', byKey),
    follow: onEvent,
  }),
  pdfPage('programPdf', {
    title: 'Program PDF Download',
    what: 'Program',
    existing: 'Event Program',
    final: showOrder,
    place: '"Event Program" screen',
    file: event.ProgramPDFURL,
    date: event.ProgramPDFURLDate,
    make: run('programPdf', byUser),
    follow: onUser,
  }),
  pdfPage('checkInListPdf', {
    title: 'Check-In List PDF Download',
    what: 'Check-In List',
    final: 'list of Performers',
    place: 'the Check In / Out page',
    file: event.CheckInListPDFURL,
    date: event.CheckInListPDFDate,
    make: run('checkInListPdf', byUser),
    follow: onUser,
  }),
  pdfPage('tShirtSizesPdf', {
    title: 'T-Shirt Sizes PDF Download',
    what: 'T-Shirt Sizes List',
    final: 'list of T-Shirt sizes.',
    place: 'the T-Shirts page',
    file: event.TShirtSizesPDFURL,
    date: event.TShirtSizesPDFURLDate,
    make: run('tShirtSizesPdf', byUser),
    follow: onUser,
  }),
  pdfPage('eventPropsPdf', {
    title: 'Event Props PDF Download',
    what: 'Event Props',
    final: showOrder,
    place: 'Props page',
    file: event.PropsPDFURL,
    date: event.PropsPDFURLDate,
    make: run('propsPdf', byKey),
    follow: onEvent,
  }),
];
