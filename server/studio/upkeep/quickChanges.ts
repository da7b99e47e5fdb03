import type { FieldKey } from '../keys.ts';
import { searchQuickChanges } from '../searchQuickChanges.ts';
import type { Hook } from './hooks.ts';

/** The quick changes of a show rest on these fields of its order or its roster: when one of them changes, they are searched again. */
export const quickChangesRestOn =
  <K extends 'ShowOrderEntries' | 'DanceRosterParticipants'>(key: K, ...fields: readonly FieldKey<K>[]): Hook<K> =>
  (id, records, values) => {
    if (fields.some(field => field in values)) for (const event of records.linked(key, 'Event' as FieldKey<K>, id)) records.later('Events', event);
  };

/** As long as nobody has asked for the quick changes of a show, nobody misses them. */
export const searchAgain: Hook<'Events'> = (id, records) => {
  if (records.read('Events', id).QuickChangeResultsReady) searchQuickChanges(records, id);
};
