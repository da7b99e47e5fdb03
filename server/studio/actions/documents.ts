import { longAction } from '../action.ts';
import type { Desk } from '../desk.ts';
import type { FieldKey, Values } from '../keys.ts';
import type { Paper } from '../paper/paper.ts';
import { print } from '../paper/print.ts';
import { staff } from '../rules/who.ts';
import type { Told } from '../studioRecords.ts';
import { inOrder } from './names.ts';

/** How far the server is with a document, as `PDFFlowStep` or `FlowStep` tells the page that follows it. */
export const steps = { READY: 1, RUNNING: 2, DONE: 3 };

interface Inputs {
  readonly event: string;
  /** When the event begins, as the device that asked shows it: the server's clock may stand elsewhere. */
  readonly start: string;
  /** Whoever asked, if their page follows the work on their own record. Otherwise it does so on the event. */
  readonly user?: string;
}
interface Document extends Pick<Paper, 'title' | 'size'> {
  /** Where the event notes which file it is, and since when. */
  readonly url: FieldKey<'Events'>;
  readonly date: FieldKey<'Events'>;
  readonly content: (event: number, desk: Desk) => Paper['blocks'];
}

/** Makes a document of an event for staff. */
export const documentAction = (
  key: 'masterTechPdf' | 'programPdf' | 'checkInListPdf' | 'tShirtSizesPdf' | 'propsPdf',
  { title, size, url, date, content }: Document,
) =>
  longAction(key, staff, (inputs: Inputs, desk) => {
    const event = desk.named('Events', inputs.event);
    const user = inputs.user === undefined ? undefined : desk.user;
    const setStep = (step: number) => (user ? desk.change('Users', user.id, { FlowStep: step }) : desk.change('Events', event.id, { PDFFlowStep: step }));
    desk.ifItFails(() => setStep(steps.READY));
    const about = [inputs.start, event.VenueName].filter(Boolean);
    const paper = { title, size, show: event.NameOfEvent ?? '', about, blocks: content(event.id, desk) };
    setStep(steps.RUNNING);
    return [
      () => print(paper),
      (file: Uint8Array) => {
        // Somebody may have deleted it meanwhile.
        const { id } = desk.named('Events', inputs.event);
        desk.change('Events', id, { [url]: desk.keep(`${title}.pdf`, file), [date]: new Date().toISOString() } as Values<'Events'>);
        setStep(steps.DONE);
      },
    ];
  });

interface Entry {
  readonly entry: Told<'ShowOrderEntries'>;
  readonly dance?: Told<'Dances'>;
  readonly name: string;
  /** "7. Snowfall" */
  readonly heading: string;
}
/** The dances of an evening, one after the other. */
export const showOrderOf = (desk: Desk, event: number): readonly Entry[] =>
  desk.of('ShowOrderEntries', 'Event', event, 'OrderNumber').map(entry => {
    const dance = entry.Dance ? desk.read('Dances', entry.Dance) : undefined;
    const name = entry.DanceName ?? dance?.NameOfDance ?? '';
    return { entry, dance, name, heading: [entry.OrderNumber && `${entry.OrderNumber}.`, name].filter(Boolean).join(' ') };
  });

/** Everybody who performs, as one looks for them in a list. */
export const performersOf = (desk: Desk, event: number) => inOrder(desk.of('EventPerformers', 'Event', event));

/** "7 Snow sacks" */
export const countedProp = ({ Quantity, Title }: Told<'Props'>) => [Quantity, Title].filter(Boolean).join(' ');

const sides: { readonly [side: string]: string } = { L: 'Stage left', R: 'Stage right' };
/** Where the crew finds it, if somebody has said so. */
export const sideOf = ({ BackstageLocation: side }: Told<'Props'>): string => sides[side] ?? side ?? '';
