import { back, remove } from '../../builders/actions.ts';
import { question } from '../../builders/cards.ts';
import { danger, plain } from '../../builders/library.ts';
import { centred, sideBySide } from '../../builders/objects.ts';
import { given } from '../../builders/sources.ts';

export default question(
  'deleteUser',
  centred('Are you sure you want to delete this user?'),
  sideBySide(plain('Cancel', back), danger('Yes', [remove(given('Users')), back])),
);
