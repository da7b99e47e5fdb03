import { schema } from '../../app/registry/schema.ts';
import type { Fate, Upkeep } from '../database/upkeep.ts';
import { deletions } from './deletions.ts';
import { fieldId, fieldsOf, type TableKey } from './keys.ts';
import { hooks, inTurn } from './upkeep/hooks.ts';
import { follow, forgetFormer } from './upkeep/messages.ts';
import { finishSearch, quickChangesRestOn, searchAgain } from './upkeep/quickChanges.ts';
import { fillRoster, settlePerformers } from './upkeep/roster.ts';
import { closeRoom, joinCrew, keepLatest, keepOpen, leaveCrew, leaveRooms, writeCalendar } from './upkeep/shows.ts';
import { leaveShows, rename } from './upkeep/students.ts';

const room = fieldId('EventPerformers', 'AssignedLocation');

/** The table of deletions, by ids in place of keys. */
const deleted = Object.fromEntries(
  Object.entries(deletions).map(([name, fates]) => {
    const key = name as TableKey;
    const relations = schema[key].fields as { readonly [key: string]: { readonly id: string; readonly to?: TableKey } };
    return [
      schema[key].id,
      Object.fromEntries(
        Object.entries<Fate>(fates).map(([field, fate]) => [relations[field]!.id, fate === 'goes' ? fate : fieldsOf(relations[field]!.to!, fate)]),
      ),
    ];
  }),
);

/** Added, changed or removed. */
const showOrder = {
  ShowOrderEntries: quickChangesRestOn('ShowOrderEntries', 'Dance', 'DanceName', 'OrderNumber', 'IntermissionAfter'),
  DanceRosterParticipants: quickChangesRestOn('DanceRosterParticipants', 'Dance', 'Student', 'LastName'),
  LineUpEntries: quickChangesRestOn('LineUpEntries', 'NameOfStudent', 'StageLeft', 'StageRight'),
};

export const upkeep: Upkeep = {
  // At the door people are called up by the room in which they are.
  derived: {
    [schema.EventPerformers.id]: fields =>
      room in fields ? { ...fields, ...fieldsOf('EventPerformers', { CheckInGroup: fields[room] && String(fields[room]) }) } : fields,
  },
  added: hooks({ Messages: follow, ConversationReads: forgetFormer, EventStaff: joinCrew, ...showOrder }),
  changed: hooks({
    Students: rename,
    Events: inTurn(writeCalendar, keepOpen, settlePerformers, fillRoster, leaveRooms, finishSearch),
    EventPerformers: keepLatest,
    ...showOrder,
  }),
  removed: hooks({ Students: leaveShows, EventStaff: leaveCrew, BackstageLocations: closeRoom, ...showOrder }),
  deleted,
  later: hooks({ Events: searchAgain }),
};
