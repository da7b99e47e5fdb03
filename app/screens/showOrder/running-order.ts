import { open } from '../../builders/actions.ts';
import { appBar } from '../../builders/bars.ts';
import { icon } from '../../builders/library.ts';
import { list, recordRow } from '../../builders/lists.ts';
import { info } from '../../builders/notes.ts';
import { caption, column, divider, heading, headline, label, row, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, type RecordOf } from '../../builders/sources.ts';
import { intermission } from './entry-parts.ts';

const event = given('Events');
const { ShowOrderEntries: entries, ShowOrderStepDone: isDone } = event;

const places = (dance: RecordOf<'Dances'>) => dance.ShowOrderEntries.where(entry => [entry.Event.is(event)]);

/** Where the order is made. Several people may be at it. */
export default screen('showOrderAfterRemoval', () => ({
  // Beneath may lie the card of an entry that is gone.
  top: appBar('Show Order', ['arrow-back', open('eventSetupHub', 'SLIDE_RIGHT')], ['people', open('showOrderWithPerformers2')]),
  follows: event,
  body: [
    headline(event.NameOfEvent),
    list(entries, {
      by: entry => entry.OrderNumber,
      polled: true,
      gap: 0,
      tap: [when(isDone.isTrue, open('entryDetails2')), when(isDone.isFalse, open('entryDetails'))],
      each: entry => [
        row(
          { gap: 12, marginRight: -16 },
          label(entry.OrderNumber.grouped, { fontWeight: '600' }, { minWidth: 40 }),
          column(
            { flex: 1 },
            column(
              { gap: 2, minHeight: 59, justifyContent: 'center', paddingVertical: 8, paddingRight: 16 },
              label(entry.DanceName),
              when(entry.CallTime.hasValue, caption(['Call time\u00a0', entry.CallTime])),
            ),
            divider,
          ),
        ),
        intermission(entry),
      ],
      empty: 'No dances in the show order so far',
    }),
    when(isDone.isTrue, info('The order is settled. To change it, modify that step in the event set-up.')),
    when(
      isDone.isFalse,
      heading('Add a dance'),
      when(event.Dances.count.is(0), caption('No dances take part so far')),
      list(event.Dances, {
        by: dance => dance.NameOfDance,
        paged: true,
        polled: true,
        gap: 0,
        tap: open('addEntry'),
        each: dance => recordRow(dance.Photo, dance.NameOfDance, undefined, [when(places(dance).count.over(0), caption('In the order')), icon('add')]),
      }),
    ),
  ],
}));
