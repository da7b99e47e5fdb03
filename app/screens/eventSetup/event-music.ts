import { open } from '../../builders/actions.ts';
import { added, eventList } from '../../builders/eventLists.ts';
import { icon } from '../../builders/library.ts';
import { list, nothing, recordRow } from '../../builders/lists.ts';
import { info } from '../../builders/notes.ts';
import { caption, column, label, round, row, underline, when } from '../../builders/objects.ts';
import { given, type RecordOf } from '../../builders/sources.ts';
import { withDanceName } from './entry-name.ts';

const event = given('Events');
const count = added(event.Dances, 'dance', 'dances');
const search = 'Filter by Music Title';
const titles = ({ MusicTitle1, MusicTitle2, MusicTitle3 }: RecordOf<'Dances'>) => [MusicTitle1, MusicTitle2, MusicTitle3];

/** In running order. */
export const eventMusic = eventList('eventMusic', {
  title: 'Music',
  count,
  search,
  body: () =>
    list(event.ShowOrderEntries, {
      search: entry => titles(entry.Dance),
      by: entry => entry.OrderNumber,
      paged: true,
      gap: 0,
      tap: open('danceMusic', 'FLOAT_UP'),
      each: entry => withDanceName(entry, name => recordRow(entry.Dance.Photo, name, entry.Dance.MusicTitle1, icon('music-note'))),
      empty: 'No dances in the show order so far',
    }),
});

/** What each dance needs, while the show is set up. */
export const eventDancesMusic = eventList('eventDancesMusic', {
  title: 'Music',
  count,
  search,
  body: () => [
    when(event.DancesStepDone.isFalse, info('The dances of this event are not settled yet.')),
    when(event.Dances.count.is(0), nothing('No dances take part so far')),
    when(
      event.Dances.count.over(0),
      list(event.Dances, {
        search: titles,
        by: dance => dance.MusicSortNumber,
        gap: 0,
        tap: open('eventMusicDetails', 'FLOAT_UP'),
        each: ({ Photo, NameOfDance, MusicTitle1, MusicTitle2, MusicTitle3 }) => [
          row(
            { gap: 12, minHeight: 59, paddingVertical: 8 },
            round(Photo, 40),
            column(
              { flex: 1, gap: 2 },
              label(NameOfDance, { multiline: false }),
              caption(MusicTitle1),
              when(MusicTitle2.hasValue, caption(MusicTitle2)),
              when(MusicTitle3.hasValue, caption(MusicTitle3)),
            ),
            icon('music-note'),
          ),
          underline(52),
        ],
      }),
    ),
  ],
});
