import type { Desk, Told } from '../desk.ts';
import type { FieldKey, Values } from '../keys.ts';
import { type Line, makePdf } from '../pdf.ts';

const steps = { READY: 1, DONE: 3 };

interface Job {
  readonly title: string;
  readonly event: Told<'Events'>;
  /** When the event begins, as the device that asked shows it: the server's clock may stand elsewhere. */
  readonly start: string;
  readonly url: FieldKey<'Events'>;
  readonly date: FieldKey<'Events'>;
  /** The record on which the page that asked follows the work. */
  readonly follower: { readonly key: 'Events' | 'Users'; readonly id: number };
  readonly content: readonly Line[];
}

/** Makes a document of an event, and notes on the event where it lies. */
export function makeDocument(desk: Desk, { title, event, start, url, date, follower: { key, id }, content }: Job) {
  const setStep = (step: number) => (key === 'Users' ? desk.change('Users', id, { FlowStep: step }) : desk.change('Events', id, { PDFFlowStep: step }));
  desk.ifItFails(() => setStep(steps.READY));
  const about = [event.NameOfEvent, start, event.VenueName].filter(Boolean).map(text => ({ cells: [text], size: 13 }));
  const lines = [{ cells: [title], size: 20, bold: true }, ...about, { cells: [' '] }, ...content];
  desk.change('Events', event.id, { [url]: desk.keep(`${title}.pdf`, makePdf(lines)), [date]: new Date().toISOString() } as Values<'Events'>);
  setStep(steps.DONE);
}

export const heading = (...cells: string[]): Line => ({ cells, bold: true, size: 12, isHeading: true });
/** One line, left out when a part of it is missing. */
export const line = (...parts: readonly unknown[]): Line[] => (parts.every(Boolean) ? [{ cells: [parts.join('')] }] : []);
export const gap: Line = { cells: [' '] };

/** Some people are known by one name only. */
export const nameOf = ({ FirstName, LastName }: { readonly FirstName?: string; readonly LastName?: string }) => [FirstName, LastName].filter(Boolean).join(' ');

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

/** "7 Snow sacks (L)" */
export const describeProp = ({ Quantity, Title, BackstageLocation }: Told<'Props'>) =>
  [Quantity, Title, BackstageLocation && `(${BackstageLocation})`].filter(Boolean).join(' ');
