import { back, open, remove } from '../../builders/actions.ts';
import { question } from '../../builders/cards.ts';
import { danger, outlined } from '../../builders/library.ts';
import { headline, label } from '../../builders/objects.ts';
import { given } from '../../builders/sources.ts';

const dance = given('Dances');
export default question(
  'danceDelete',
  headline(['Are you sure you want to delete\u00a0', dance.NameOfDance, '?']),
  label([dance.Students.counted('students', 'students', { prefix: 'This dance have' }), ' ', dance.Classes.counted('classes.', 'classes.', { prefix: 'and' })]),
  danger('DELETE', [remove(dance), open('adminAllDances')], { icon: 'delete' }),
  outlined('CANCEL', back),
);
