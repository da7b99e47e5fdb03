import { update } from '../../builders/actions.ts';
import { icon } from '../../builders/library.ts';
import { nameOf } from '../../builders/names.ts';
import { when } from '../../builders/objects.ts';
import { given, type Phrase, type RecordOf } from '../../builders/sources.ts';

type Performer = RecordOf<'EventPerformers'>;
type Room = RecordOf<'BackstageLocations'>;
const event = given('Events');

export const performerLine = (performer: Performer) => ({ title: nameOf(performer), picture: performer.Student.Headshot });

export const performerWithRoom = (performer: Performer) => ({ ...performerLine(performer), text: performer.AssignedLocation.BackstageLocation });

/** The event's performers in a room. Other shows use it too. */
export const performersIn = (room: Room) => room.EventPerformers.where(performer => [performer.Event.is(event), performer.LocationAssigned.isTrue]);

/** A tap puts the performer into the room. Nobody leaves one but for another, so a ticked box stays as it is. */
export const roomBox = (performer: Performer, room: Room, label: Phrase) => [
  when(
    performer.AssignedLocation.isNot(room),
    icon('check-box-outline-blank', { label, onPress: update(performer, { LocationAssigned: true, AssignedLocation: room }) }),
  ),
  when(performer.AssignedLocation.is(room), icon('check-box')),
];
