import { type Actions, open } from '../../../builders/actions.ts';
import type { BarIcon } from '../../../builders/bars.ts';
import { added, eventList } from '../../../builders/eventLists.ts';
import { icon } from '../../../builders/library.ts';
import { simpleList } from '../../../builders/lists.ts';
import { label, section, when } from '../../../builders/objects.ts';
import { given, user } from '../../../builders/sources.ts';
import { openAt } from '../../../builders/steps.ts';
import type { ScreenKey } from '../../../registry/screen-keys.ts';
import { orange } from './instruction-details.ts';

const event = given('Events');

const notice = section(
  { borderColor: orange, borderWidth: 1, borderRadius: 10 },
  { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12 },
  icon('error-outline', { iconSize: 20, iconColor: orange }),
  label('Volunteers are expected to be present for the duration of both the Dress Rehearsal and the Show.', { fontSize: 14, color: orange }, { flex: 1 }),
);

interface Look {
  readonly title: string;
  readonly header: string;
  readonly add?: BarIcon;
  readonly details: Actions;
}
const instructionList = (key: ScreenKey, { title, header, add, details }: Look) =>
  eventList(key, {
    title,
    count: added(event.VolunteerInstructions, 'instruction', 'instructions'),
    none: [event.VolunteerInstructions.count, 'No Instructions added so far'],
    right: add,
    search: 'Search',
    body: () => [
      when(user.ShowInfoHints.isTrue, notice),
      simpleList(event.VolunteerInstructions, {
        search: instruction => [instruction.Instructions1],
        paged: true,
        header,
        each: instruction => ({
          title: instruction.Instructions1,
          bold: true,
          text: instruction.MeetingDateTime.as('absoluteDatetime'),
          right: { icon: 'keyboard-arrow-right', onPress: details },
          tap: details,
        }),
        empty: 'No Updates at this time.',
      }),
    ],
  });

export const instructionLists = [
  instructionList('eventInstructions', {
    title: 'Event Instructions',
    header: 'Volunteer Instructions',
    add: ['add', open('addInstruction', 'FLOAT_UP')],
    details: openAt(1, 'instructionDetailsByRole'),
  }),
  instructionList('instructions', { title: 'Instructions', header: 'Instructions', details: open('instructionDetails') }),
];
