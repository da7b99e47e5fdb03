import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { eventList } from '../../builders/eventLists.ts';
import { simpleList } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { info } from '../../builders/notes.ts';
import { centred, column, heading, headline, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, type RecordOf } from '../../builders/sources.ts';
import { entryName } from '../../builders/subjects.ts';

const [event, entry] = [given('Events'), given('ShowOrderEntries')];
const quantity = ({ QuickChangesQty }: RecordOf<'ShowOrderEntries'>) => QuickChangesQty.counted('quick change', 'quick changes');

export const eventQuickChanges = eventList('eventQuickChanges', {
  title: 'Quickchanges',
  count: event.ShowOrderEntries.counted('dance', 'dances'),
  body: () => [
    when(event.QuickChangeResultsReady.isFalse, info('The quick changes of this event have yet to be identified.')),
    when(
      event.QuickChangeResultsReady.isTrue,
      simpleList(event.ShowOrderEntries, {
        where: one => [one.QuickChangesQty.over(0)],
        by: one => one.OrderNumber,
        polled: true,
        each: one => ({ title: entryName(one), text: quantity(one), tap: open('entryQuickChanges') }),
        empty: 'Nobody has to change quickly in this event',
      }),
    ),
  ],
});

const participants = event.DanceRosterParticipants.where(participant => [participant.Dance.is(entry.Dance)]);
const performer = (participant: RecordOf<'DanceRosterParticipants'>) => ({
  title: nameOf(participant),
  picture: participant.Student.Headshot,
  tap: open('quickChangeParticipantDetail'),
});

export const entryQuickChanges = screen('entryQuickChanges', () => ({
  top: appBar('Quickchanges', arrowBack),
  body: [
    column({ gap: 8 }, headline(entryName(entry)), when(entry.QuickChangesQty.over(0), centred(quantity(entry)))),
    simpleList(participants, {
      called: 'changing',
      where: participant => [participant.HasQuickChange.isTrue],
      by: participant => participant.QuickChangeOrder,
      paged: true,
      polled: true,
      each: performer,
      quiet: true,
      empty: 'Nobody has to change quickly after this dance',
    }),
    heading('The others'),
    simpleList(participants, {
      called: 'others',
      where: participant => [participant.HasQuickChange.isFalse],
      by: participant => participant.LastName,
      paged: true,
      polled: true,
      each: performer,
      quiet: true,
      empty: 'Nobody else is in this dance',
    }),
  ],
}));
