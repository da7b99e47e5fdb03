import { back } from '../../builders/actions.ts';
import { card } from '../../builders/cards.ts';
import { button } from '../../builders/library.ts';
import { list } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { headline, label, orElse, round, row } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { tick } from '../../builders/switches.ts';

const student = given('Students');

const dances = card(
  headline('Remove Dances?'),
  label(['You have just removed\u00a0', ...nameOf(student), '\u00a0from this class. Please check if you also need to remove them from Class Dances.\u00a0']),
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

/** Over the list of students, whose status bar stays. */
export default screen('classStudentRemove', () => ({ background: 'rgba(255, 255, 255, 0)', layout: { justifyContent: 'center' }, body: dances }));
