import { back } from '../../builders/actions.ts';
import { question } from '../../builders/cards.ts';
import { button } from '../../builders/library.ts';
import { list } from '../../builders/lists.ts';
import { headline, label, orElse, round, row } from '../../builders/objects.ts';
import { given } from '../../builders/sources.ts';
import { tick } from '../../builders/ticks.ts';
import { joinedName } from './parts.ts';

const student = given('Students');

export default question(
  'classStudentRemove',
  headline('Remove Dances?'),
  label([
    'You have just removed\u00a0',
    ...joinedName(student),
    '\u00a0from this class. Please check if you also need to remove them from Class Dances.\u00a0',
  ]),
  list(student.Dances, {
    where: dance => [dance.Classes.holds(given('Classes'))],
    each: dance =>
      row(
        { gap: 12 },
        round(orElse(dance.Photo, 'noDancePhoto'), 40),
        label(dance.NameOfDance, {}, { flex: 1 }),
        tick(student.Dances.linked(dance), dance.NameOfDance),
      ),
  }),
  button('Finish', back, { layout: { alignSelf: 'flex-end' } }),
);
