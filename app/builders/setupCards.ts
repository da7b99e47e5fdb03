import type { ScreenKey } from '../registry/screen-keys.ts';
import { type Actions, back } from './actions.ts';
import { questionAbout } from './cards.ts';
import { button, outlined } from './library.ts';
import { headline, label, when } from './objects.ts';
import type { Pieces } from './pieces.ts';
import { given, type Phrase, Test } from './sources.ts';

const event = given('Events');

/** A flag of the event, or whatever else is so or isn't. */
export type State = { readonly isTrue: Test; readonly isFalse: Test };
/** The set-up has come further than this stage. */
export const past = (stage: number): State => ({ isTrue: event.SetupPhaseNumber.over(stage), isFalse: new Test(event.SetupPhaseNumber, '<', stage + 1) });
export const not = ({ isTrue, isFalse }: State): State => ({ isTrue: isFalse, isFalse: isTrue });

/** Stands in the place of a question that no longer fits the event. */
export const hasChanged: Pieces = [
  headline('The set-up has changed'),
  label('Somebody else has changed the set-up of this event in the meantime.'),
  button('Back to the set-up', back),
];
const whileSo = ([first, ...others]: readonly State[], question: Pieces): Pieces =>
  first ? [when(first.isTrue, whileSo(others, question)), when(first.isFalse, hasChanged)] : question;
const aboutEvent = questionAbout(event);
/** A card of an event's set-up, with all that it assumes of the event. Several people may be at one set-up. */
export const setupCard = (key: ScreenKey, assumed: readonly State[], ...question: Pieces[]) => aboutEvent(key, whileSo(assumed, question));

const stages = ['Initial Setup', 'Add Details', 'Setup Completed'] as const;
/** How far the set-up of an event has come, as its record says it. */
export const stage = (number: 1 | 2 | 3) => ({ SetupPhase: stages[number - 1]!, SetupPhaseNumber: number });

/** The quick changes of an event have to be looked for again. */
export const quickChangesOpen = { QuickChangesSkipped: false, QuickChangeResultsReady: false, QuickChangeStarted: false, QuickChangeStatus: 'TODO' } as const;
/** The show order is open again, and what builds on it. The lettered flags are only ever cleared. */
export const showOrderOpen = {
  ...quickChangesOpen,
  ShowOrderStepDone: false,
  ScriptStepDone: false,
  SetUpFlagD: false,
  SetUpFlagE: false,
  SetUpFlagH: false,
} as const;

/** What the button says, and what runs before the card closes. */
type Answer = readonly [text: string, ...actions: Actions[]];

/** Two buttons: here one goes on, so the way back is the quiet one. */
export const goOn = ([text, ...actions]: Answer): Pieces => [button(text, [actions, back]), outlined('Back', back)];
/** Two buttons: here one undoes work, so the way back is the loud one. */
export const undo = ([text, ...actions]: Answer): Pieces => [outlined(text, [actions, back]), button('Back', back)];

/** Asks whether a step of an event's set-up is finished. */
export const finishCard = (title: string, text: Phrase, answer: Answer): Pieces => [headline(title), label(text), goOn(answer)];
/** Asks whether a finished step is to be opened again. */
export const modifyCard = (title: string, text: Phrase, answer: Answer): Pieces => [headline(title), label(text), undo(answer)];
