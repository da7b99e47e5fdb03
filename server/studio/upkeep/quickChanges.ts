import type { FieldKey } from '../keys.ts';
import type { StudioRecords } from '../studioRecords.ts';
import { writeQuickChanges } from '../writeQuickChanges.ts';
import type { Hook } from './hooks.ts';
import { isAhead } from './shows.ts';

type Basis = 'ShowOrderEntries' | 'DanceRosterParticipants' | 'LineUpEntries';
/** A dance has one line-up for all its shows. */
const showsOf = (key: Basis, id: number, records: StudioRecords) =>
  key === 'LineUpEntries' ? records.linked(key, 'Dance', id).flatMap(dance => records.linked('Dances', 'Events', dance)) : records.linked(key, 'Event', id);

/** The quick changes of a show rest on these fields of its order, its roster and its line-ups: when one of them changes, they are searched again. */
export const quickChangesRestOn =
  <K extends Basis>(key: K, ...fields: readonly FieldKey<K>[]): Hook<K> =>
  (id, records, values) => {
    if (fields.some(field => field in values)) for (const event of showsOf(key, id, records)) records.later('Events', event);
  };

/**
 * As long as nobody has asked for the quick changes of a show, nobody misses them. While its order is open again they follow it too:
 * the crew still opens them from the performers. A past show keeps what was true that evening: its dances and their line-ups go on.
 */
export const searchAgain: Hook<'Events'> = (id, records) => {
  const { QuickChangesDone, QuickChangeStatus } = records.read('Events', id);
  if (QuickChangesDone && QuickChangeStatus !== 'SKIPPED' && isAhead(id, records)) writeQuickChanges(records, id);
};

/** Finished quick changes can be looked at, also where nobody has searched since the order was open. */
export const finishSearch: Hook<'Events'> = (id, records, former) => {
  if (!('QuickChangesSkipped' in former)) return;
  const { QuickChangesSkipped: isClosed, QuickChangeStatus } = records.read('Events', id);
  if (!isClosed || QuickChangeStatus === 'SKIPPED') return;
  writeQuickChanges(records, id);
  records.change('Events', id, { QuickChangeResultsReady: true });
};
