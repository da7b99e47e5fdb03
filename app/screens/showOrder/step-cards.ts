import { back, open, remove, run, update } from '../../builders/actions.ts';
import { question } from '../../builders/cards.ts';
import { eventName } from '../../builders/jobs.ts';
import { danger, outlined } from '../../builders/library.ts';
import { centred, when } from '../../builders/objects.ts';
import { finishCard, modifyCard, not, past, setupCard, showOrderOpen, stage } from '../../builders/setupCards.ts';
import { given } from '../../builders/sources.ts';

const [event, entry] = [given('Events'), given('ShowOrderEntries')];
const quickChangesWait = [event.ShowOrderStepDone, not(event.QuickChangesSkipped)];

export const cards = [
  question(
    'eventShowOrderDelete',
    centred(['Are you sure you want to remove\u00a0', entry.DanceName, '\u00a0from the Show Order?']),
    danger('REMOVE', [remove(entry), open('showOrderAfterRemoval')], { icon: 'delete' }),
    outlined('CANCEL', back),
  ),
  setupCard(
    'eventShowOrderConfirm',
    [past(1)],
    when(
      event.ShowOrderStepDone.isFalse,
      finishCard(
        'Finish Creating Show Order?',
        ["Please confirm that you've finished adding all Dances to the Show Order of the event ", ...eventName, '.'],
        ['Finish', update(event, { ShowOrderStepDone: true })],
      ),
    ),
    when(
      event.ShowOrderStepDone.isTrue,
      modifyCard('Modify Show Order?', 'Please note that you will have to check other following parameters after modification is finished.', [
        'Modify',
        update(event, { ...stage(2), ...showOrderOpen }),
      ]),
    ),
  ),
  setupCard(
    'eventQuickChangeSkip',
    quickChangesWait,
    finishCard(
      'Skip Quick Changes identification?',
      ['Please confirm that you would like to skip identifying Quick Changes for the Event ', ...eventName, '.'],
      [
        'Yes, Skip',
        when(event.QuickChangesDone.isTrue, run('skipQuickChanges', { event: event.ID })),
        update(event, { QuickChangesSkipped: true, QuickChangeStatus: 'SKIPPED' }),
      ],
    ),
  ),
  setupCard(
    'eventQuickChangeFinish',
    quickChangesWait,
    finishCard(
      'Finish Quick Changes identification?',
      ["Please confirm that you're finished with identifying Quick Changes for the Event ", ...eventName, '.'],
      ['Finish', update(event, { QuickChangesSkipped: true, QuickChangesDone: true })],
    ),
  ),
];
