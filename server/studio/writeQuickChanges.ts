import { findQuickChanges, sideIn } from './findQuickChanges.ts';
import type { TableKey, Values } from './keys.ts';
import type { StudioRecords, Told } from './studioRecords.ts';

/** Writes what the quick changes of a show are on its order and its roster. What people have written about them stays. */
export function writeQuickChanges(records: StudioRecords, event: number) {
  const entries = records.of('ShowOrderEntries', 'Event', event, 'OrderNumber');
  const participants = records.of('DanceRosterParticipants', 'Event', event);
  const lineUps = new Map(entries.map(({ Dance }) => [Dance, Dance ? records.of('LineUpEntries', 'Dance', Dance) : []]));
  const { quantities, changes } = findQuickChanges(entries, participants, (student, dance) =>
    sideIn(lineUps.get(dance)!, records.read('Students', student).Name),
  );
  for (const [n, entry] of entries.entries()) write(records, 'ShowOrderEntries', entry, { QuickChangesQty: quantities[n] });
  for (const [n, participant] of participants.entries()) write(records, 'DanceRosterParticipants', participant, changes[n]!);
}

/** Leaves alone what is so already. After a change of the order that is most of it, and what makes a search quick. */
function write<K extends TableKey>(records: StudioRecords, key: K, present: Told<K>, values: Values<K>) {
  const isNew = ([field, value]: [string, unknown]) => value !== (present as { readonly [field: string]: unknown })[field];
  if (Object.entries(values).some(isNew)) records.change(key, present.id, values);
}
