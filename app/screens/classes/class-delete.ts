import { back, open, remove } from '../../builders/actions.ts';
import { question } from '../../builders/cards.ts';
import { danger, outlined } from '../../builders/library.ts';
import { centred, label } from '../../builders/objects.ts';
import { given } from '../../builders/sources.ts';

const theClass = given('Classes');

export default question(
  'classDelete',
  centred(['Are you sure you want to delete\u00a0', theClass.NameOfClassGroup, '?'], { fontFamily: 'system', fontSize: 22, fontWeight: '600' }),
  label(
    [theClass.Students.counted('students', 'students', { prefix: 'This class has' }), ' ', theClass.Dances.counted('dances.', 'dances.', { prefix: 'and' })],
    { fontWeight: '500' },
  ),
  danger('DELETE', [remove(theClass), open('adminAllClasses')], { icon: 'delete' }),
  outlined('CANCEL', back),
);
