import { setTimeout as pause } from 'node:timers/promises';
import type { ActionResult } from '../../customActions.ts';
import { keepUpload } from '../../routes/uploads.ts';
import type { Desk, Told } from '../desk.ts';
import type { FieldKey, Values } from '../keys.ts';
import { type Line, makePdf } from '../pdf.ts';

const steps = { READY: 1, RUNNING: 2, DONE: 3 };
const PATIENCE = 10_000;

interface Job {
  readonly title: string;
  readonly event: Told<'Events'>;
  readonly url: FieldKey<'Events'>;
  readonly date: FieldKey<'Events'>;
  /** The record on which the page that asked follows the work. */
  readonly follower: { readonly key: 'Events' | 'Users'; readonly id: number };
  readonly content: () => readonly Line[];
}

/** Makes a document of an event after the answer has gone out. */
export function makeDocument(desk: Desk, { title, event, url, date, follower: { key, id }, content }: Job): ActionResult {
  const setStep = (step: number) => (key === 'Users' ? desk.change('Users', id, { FlowStep: step }) : desk.change('Events', id, { PDFFlowStep: step }));
  setStep(steps.RUNNING);
  const answered = desk.read(key, id).updated_at;
  const work = async () => {
    // The page writes the running step itself once it has the answer. The last step must not come before that.
    for (const until = Date.now() + PATIENCE; desk.read(key, id).updated_at === answered && Date.now() < until; ) await pause(100);
    const about = [
      event.NameOfEvent,
      event.StartDateTime && new Date(event.StartDateTime).toLocaleString('en-US', { dateStyle: 'long', timeStyle: 'short' }),
      event.VenueName,
    ];
    const lines = [
      { cells: [title], size: 20, bold: true },
      ...about.filter(Boolean).map(text => ({ cells: [text], size: 13 })),
      { cells: [' '] },
      ...content(),
    ];
    const file = await keepUpload(desk.run.services.uploads, `${title}.pdf`, makePdf(lines));
    desk.change('Events', event.id, { [url]: `${desk.run.url}/uploads/${file.url}`, [date]: new Date().toISOString() } as Values<'Events'>);
    setStep(steps.DONE);
  };
  return {
    later: () =>
      work().catch(error => {
        setStep(steps.READY);
        throw error;
      }),
  };
}

export const heading = (...cells: string[]): Line => ({ cells, bold: true, size: 12, isHeading: true });
/** One line, left out when a part of it is missing. */
export const line = (...parts: readonly unknown[]): Line[] => (parts.every(Boolean) ? [{ cells: [parts.join('')] }] : []);
