import { action } from '../action.ts';
import { staff } from '../rules/who.ts';
import type { Told } from '../studioRecords.ts';
import { nameOf } from './names.ts';

/** Of several entries of a student in a dance the oldest stays, with all that people have written on the others. */
export const removeDuplicates = action('removeDuplicates', staff, (inputs, desk) => {
  const kept = new Map<string, Told<'DanceRosterParticipants'>[]>();
  for (const entry of desk.of('DanceRosterParticipants', 'Event', desk.named('Events', inputs.event).id)) {
    const key = `${entry.Dance} ${entry.Student}`;
    if (entry.Dance && entry.Student) kept.set(key, [...(kept.get(key) ?? []), entry]);
  }
  for (const entries of kept.values()) {
    const [oldest, ...others] = entries.sort((a, b) => a.id - b.id);
    if (!others.length) continue;
    const comments = new Set(entries.map(entry => entry.QuickChangeComments).filter(Boolean));
    desk.change('DanceRosterParticipants', oldest!.id, { QuickChangeComments: [...comments].join('\n') || null });
    for (const { id } of others) desk.remove('DanceRosterParticipants', id);
  }
});

/** Names those on an event's roster whose dance isn't part of the event. The page puts a full stop behind it. */
export const integrityCheck = action('integrityCheck', staff, (inputs, desk) => {
  const [event, { user }] = [desk.named('Events', inputs.event), desk];
  desk.ifItFails(() => desk.change('Users', user.id, { FlowStep: 1 }));
  const dances = new Set(desk.linked('Events', 'Dances', event.id));
  const strays = desk.of('DanceRosterParticipants', 'Event', event.id, 'LastName').filter(({ Dance }) => !dances.has(Dance));
  const found = strays.map(stray => `${nameOf(stray)} in ${stray.Dance ? `"${desk.read('Dances', stray.Dance).NameOfDance ?? ''}"` : 'no dance'}`);
  const result = found.length
    ? `${found.join(', ')}. "Modify" and "Prepare" on the dance roster remove them`
    : 'every participant belongs to a dance of the event';
  desk.change('Users', user.id, { AuxFlowResultText: result, FlowStep: 3 });
});
