import { open } from '../../builders/actions.ts';
import { appBar } from '../../builders/bars.ts';
import { list, type Query, searchBox } from '../../builders/lists.ts';
import { caption, column, heading, label, orElse, round, row, underline, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { now, ownStudio, type RecordOf, startOfDay, type Test, user } from '../../builders/sources.ts';
import { flagSwitch } from '../../builders/switches.ts';
import { toHome } from './event-parts.ts';

type Event = RecordOf<'Events'>;
const events = (called: string, isShown: (event: Event) => Test, order: Query<'Events'>, picture?: (event: Event) => Pieces) =>
  list('Events', {
    called,
    where: event => [ownStudio(event), isShown(event), event.SetupPhaseNumber.isNot(10)],
    ...order,
    search: event => [event.NameOfEvent],
    tap: open('eventSetupHub'),
    each: event => [
      row(
        { gap: 12, alignItems: 'flex-start', paddingBottom: 8 },
        picture?.(event) ?? [],
        column(
          { flex: 1, gap: 2 },
          label(event.NameOfEvent, { fontWeight: '600' }),
          caption([event.StartDateTime.as('absoluteDatetime'), ' – ', event.EndDateTime.as('absoluteDatetime')]),
          when(event.VenueName.hasValue, caption([event.VenueName, '\n', event.VenueAddress])),
        ),
      ),
      underline(picture && 52),
    ],
    empty: `No ${called} events`,
  });

const coming = events(
  'coming',
  event => event.EndDateTime.after(startOfDay(-1)),
  { by: event => event.StartDateTime },
  event => round(orElse(event.CoverPhoto, 'noCover'), 40),
);
const past = events('past', event => event.EndDateTime.before(now), { by: event => event.EndDateTime, newestFirst: true });

export default screen('companyEventsList', () => ({
  top: appBar('Company Events', ['arrow-back', toHome], ['add', open('eventCreate')]),
  body: [
    searchBox(),
    flagSwitch('Past events', user.EventsViewFlag),
    when(user.EventsViewFlag.isFalse, coming),
    when(user.EventsViewFlag.isTrue, heading('Past events'), past),
  ],
}));
