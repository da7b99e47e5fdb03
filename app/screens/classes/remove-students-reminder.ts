import { back, open } from '../../builders/actions.ts';
import { question } from '../../builders/cards.ts';
import { button, plain } from '../../builders/library.ts';
import { centred, sideBySide } from '../../builders/objects.ts';

const message = [
  'When removing a dance from a class you need to FIRST remove all students who will no longer be in the dance.\u00a0\u00a0',
  'Once the students are removed, then you can unlink the dance from the class.\u00a0',
];

export default question(
  'removeStudentsReminder',
  centred(message.join('\n\n'), { fontFamily: 'system', fontWeight: '500' }),
  sideBySide(plain('Cancel', back), button('OK', open('selectDancePerformersByClass2'))),
);
