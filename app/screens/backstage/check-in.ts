import { type Actions, open, update } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { madeDocument } from '../../builders/documents.ts';
import { icon, outlined } from '../../builders/library.ts';
import { list, searchBox } from '../../builders/lists.ts';
import { namesOf } from '../../builders/names.ts';
import { caption, column, heading, label, pressable, round, section, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { given, type Phrase, type RecordOf, type Test, user, Words } from '../../builders/sources.ts';
import { checkInRow } from './check-in-row.ts';

type Performer = RecordOf<'EventPerformers'>;
const event = given('Events');

/** A user looks after one room, by its id, or after everybody. */
const everybody = update(user, { CheckInGroup: null, ShowCheckInExtra: true });
const codeOf = (room: RecordOf<'BackstageLocations'>) => new Words('text', room.ID.source);
const choice = (text: Phrase, chosen: Test, free: Test, choose: Actions) =>
  pressable(
    choose,
    {},
    section(
      { backgroundColor: colors.wash, borderRadius: 4 },
      { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, paddingHorizontal: 12 },
      when(chosen, icon('radio-button-checked', { iconSize: 20 })),
      when(free, icon('radio-button-unchecked', { iconSize: 20 })),
      label(text, { multiline: false }, { flex: 1 }),
      when(chosen, caption('Chosen')),
    ),
  );
const rooms = list(event.Venue.BackstageLocations, {
  // An event may move to another venue late.
  polled: true,
  gap: 4,
  each: room =>
    choice(
      room.BackstageLocation,
      user.CheckInGroup.is(codeOf(room)),
      user.CheckInGroup.isNot(codeOf(room)),
      update(user, { CheckInGroup: [room.ID], ShowCheckInExtra: false }),
    ),
  quiet: true,
  empty: 'This event has no backstage locations',
});

const headshot = ({ Student }: Performer) => round(Student.Headshot, 40);
/** Several people check in at once: what others do shows without a tap. */
const live = { polled: true, gap: 0 } as const;
const mine = event.EventPerformers.where(performer => [performer.CheckInGroup.is(user.CheckInGroup)]);
const places = event.Venue.BackstageLocations.count;
/** Without the event itself, a deleted one would look as if nobody took part in it. */
const follows = [event, mine.count];
const group = (performers: Pieces) =>
  when(
    user.CheckInGroup.hasValue,
    column({ gap: 8 }, performers, when(mine.count.is(0), when(places.over(0), caption('Nobody in this event has your location.')))),
  );
const unchosen = when(user.CheckInGroup.isEmpty, when(places.over(0), caption('Choose a location to see only its performers.')));

export const checkInOut = screen('checkInOut', () => ({
  top: appBar('Check In / Out', arrowBack),
  follows,
  body: [
    column({ gap: 4 }, rooms, outlined('Everybody', [everybody, open('eventCheckInList')])),
    madeDocument('Open the check-in list', event.CheckInListPDFURL),
    group([when(mine.count.over(1), heading(mine.counted('performer', 'performers'))), list(mine, { ...live, each: checkInRow(headshot) })]),
    unchosen,
  ],
}));

const present = column({ width: 40, alignItems: 'center' }, icon('check-circle', { iconColor: colors.active }));
const until = checkInRow(performer => [
  when(performer.CheckedIn.isFalse, headshot(performer)),
  when(performer.CheckedIn.isTrue, when(performer.CheckedOut.isFalse, present)),
]);
const byName = { ...live, by: (performer: Performer) => performer.LastName, each: until };

export const eventCheckInList = screen('eventCheckInList', () => ({
  top: appBar('Event Check-In List', arrowBack),
  follows,
  body: [
    column({ gap: 4 }, rooms, choice('Everybody', user.ShowCheckInExtra.isTrue, user.ShowCheckInExtra.isFalse, everybody)),
    when(
      user.ShowCheckInExtra.isTrue,
      searchBox('Search performers'),
      list(event.EventPerformers, { ...byName, called: 'everybody', search: namesOf, empty: 'No performers so far' }),
    ),
    group(list(mine, byName)),
    unchosen,
  ],
}));
