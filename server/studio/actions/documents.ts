import { action } from '../action.ts';
import type { Desk, Told } from '../desk.ts';
import type { FieldKey, Values } from '../keys.ts';
import { type Line, makePdf } from '../pdf.ts';
import { staff } from '../rules/who.ts';
import { lastNameFirst } from './names.ts';

const steps = { READY: 1, DONE: 3 };

interface Inputs {
  readonly event: string;
  /** When the event begins, as the device that asked shows it: the server's clock may stand elsewhere. */
  readonly start: string;
  /** Whoever asked, if their page follows the work on their own record. Otherwise it does so on the event. */
  readonly user?: string;
}
interface Document {
  readonly title: string;
  /** Where the event notes which file it is, and since when. */
  readonly url: FieldKey<'Events'>;
  readonly date: FieldKey<'Events'>;
  readonly content: (event: number, desk: Desk) => readonly Line[];
}

/** Makes a document of an event for staff. */
export const documentAction = (
  key: 'masterTechPdf' | 'programPdf' | 'checkInListPdf' | 'tShirtSizesPdf' | 'propsPdf',
  { title, url, date, content }: Document,
) =>
  action(key, staff, (inputs: Inputs, desk) => {
    const event = desk.named('Events', inputs.event);
    const user = inputs.user === undefined ? undefined : desk.named('Users', inputs.user);
    const setStep = (step: number) => (user ? desk.change('Users', user.id, { FlowStep: step }) : desk.change('Events', event.id, { PDFFlowStep: step }));
    desk.ifItFails(() => setStep(steps.READY));
    const about = [event.NameOfEvent, inputs.start, event.VenueName].filter(Boolean).map(text => ({ cells: [text], size: 13 }));
    const lines = [{ cells: [title], size: 20, bold: true }, ...about, gap, ...content(event.id, desk)];
    desk.change('Events', event.id, { [url]: desk.keep(`${title}.pdf`, makePdf(lines)), [date]: new Date().toISOString() } as Values<'Events'>);
    setStep(steps.DONE);
  });

export const heading = (...cells: string[]): Line => ({ cells, bold: true, size: 12, isHeading: true });
/** One line, left out when a part of it is missing. */
export const line = (...parts: readonly unknown[]): Line[] => (parts.every(Boolean) ? [{ cells: [parts.join('')] }] : []);
export const gap: Line = { cells: [' '] };

interface Entry {
  readonly entry: Told<'ShowOrderEntries'>;
  readonly dance?: Told<'Dances'>;
  readonly name: string;
}
/** The dances of an evening, one after the other. */
export const showOrderOf = (desk: Desk, event: number): readonly Entry[] =>
  desk.of('ShowOrderEntries', 'Event', event, 'OrderNumber').map(entry => {
    const dance = entry.Dance ? desk.read('Dances', entry.Dance) : undefined;
    return { entry, dance, name: entry.DanceName ?? dance?.NameOfDance ?? '' };
  });

/** Everybody who performs, as one looks for them in a list: siblings by their first names. */
export const performersOf = (desk: Desk, event: number) =>
  desk.of('EventPerformers', 'Event', event).sort((a, b) => lastNameFirst(a).localeCompare(lastNameFirst(b)));

/** "7 Snow sacks (L)" */
export const describeProp = ({ Quantity, Title, BackstageLocation }: Told<'Props'>) =>
  [Quantity, Title, BackstageLocation && `(${BackstageLocation})`].filter(Boolean).join(' ');
