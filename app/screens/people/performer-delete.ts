import { back, open, remove } from '../../builders/actions.ts';
import { question } from '../../builders/cards.ts';
import { danger, outlined } from '../../builders/library.ts';
import { nameOf } from '../../builders/names.ts';
import { headline, label } from '../../builders/objects.ts';
import { given } from '../../builders/sources.ts';

const student = given('Students');

export default question(
  'performerDelete',
  headline('Are you sure?'),
  label([
    ...nameOf(student),
    ' ',
    student.Classes.counted('Class', 'Classes', { prefix: 'participates in' }),
    ' ',
    student.Dances.counted('Dance.', 'Dances.', { prefix: 'and' }),
  ]),
  danger('DELETE', [remove(student), open('adminAllStudents')], { icon: 'delete' }),
  outlined('CANCEL', back),
);
