import { back, open, result, run } from '../../builders/actions.ts';
import { notice, question } from '../../builders/cards.ts';
import { colors } from '../../builders/colors.ts';
import { input } from '../../builders/inputs.ts';
import { button, danger, outlined } from '../../builders/library.ts';
import { warning } from '../../builders/notes.ts';
import { headline, label, row, when } from '../../builders/objects.ts';
import { given, Test, typed } from '../../builders/sources.ts';
import { toHome } from './event-parts.ts';

const event = given('Events');
const goes = ['Event Performers', 'Dance Roster Participants', 'Show Order', 'Documents and Scripts'];
const stays = [
  'All Students, Dances, Backstage Locations will be disconnected from this Event.',
  'Additionally, you will need to delete this event separately from the Calendar.',
];

export const eventDelete = question(
  'eventDelete',
  headline('Delete Event?'),
  label(['You are going to delete the event "', event.NameOfEvent, '" and all its settings, including:']),
  label(goes.map(one => `- ${one}`).join('\n')),
  label(stays.join('\n\n')),
  warning('This action is irreversible, no data can be restored after event deletion.'),
  row(
    {},
    label('Type "delete" to proceed:\u00a0'),
    // Phones begin with a capital letter.
    input(
      'confirmation',
      { placeholder: '', label: 'Type delete', inputType: 'lowercase', borderColor: colors.edge, borderWidth: 1, borderRadius: 4 },
      { flex: 1 },
    ),
  ),
  when(
    typed('confirmation').is('delete'),
    danger(
      'Delete Event',
      [
        run('deleteEvent', { event: event.ID }),
        when(new Test(result('deleteEvent', 'result'), '==', 'STARTED'), open('eventDeleteStarted', 'NONE')),
        open('eventDeleteFailed', 'NONE'),
      ],
      { icon: 'delete' },
    ),
  ),
  outlined('Back', back),
);

export const eventDeleteFailed = notice(
  'eventDeleteFailed',
  label(['Can\'t start deleting the Event "', event.NameOfEvent, '". Please contact support if a problem persists.']),
  button('Back', back),
);

/** Says nothing of the event: it is gone. */
export const eventDeleteStarted = notice(
  'eventDeleteStarted',
  headline('The event is being deleted'),
  label('It is no longer in your lists. Its day stays in the calendar.'),
  button('OK', toHome),
);
