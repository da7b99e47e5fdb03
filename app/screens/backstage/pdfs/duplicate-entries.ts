import { back, remove } from '../../../builders/actions.ts';
import { question } from '../../../builders/cards.ts';
import { button, outlined } from '../../../builders/library.ts';
import { list } from '../../../builders/lists.ts';
import { centred, column, headline, label, when } from '../../../builders/objects.ts';
import { given } from '../../../builders/sources.ts';

const [event, dance, student] = [given('Events'), given('Dances'), given('Students')];
const entries = event.DanceRosterParticipants.where(entry => [entry.Student.is(student), entry.Dance.is(dance)]);

export default question(
  'duplicateEntries',
  headline('Duplicate Entries'),
  when(
    entries.count.over(1),
    label(['Oh, snap! This performer was added to the dance "', dance.NameOfDance, '" more than once. Please remove duplicate entries and leave just one.']),
    list(entries, {
      each: entry =>
        column({ gap: 8 }, label(['ID\u00a0', entry.ID.grouped, ':\u00a0', student.FirstName, '\u00a0', student.LastName]), outlined('Remove', remove(entry))),
    }),
  ),
  when(entries.count.is(1), centred('Issue is fixed!')),
  button('Back', back),
);
