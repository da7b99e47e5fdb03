import { back, open } from '../../builders/actions.ts';
import { button, outlined } from '../../builders/library.ts';
import { info } from '../../builders/notes.ts';
import { label } from '../../builders/objects.ts';
import { performersOfClass } from '../../builders/performers.ts';
import { given } from '../../builders/sources.ts';

const dance = given('Dances');
const finish = button('Finish', back);
const oneByOne = '".\u00a0\n\nPlease select individually Class Students which will perform in this dance or add all Class Students in bulk.';
const inBulk = '". Press "Add All" to add students in bulk. Press "Finish" when you\'re finished.';

export const selectDancePerformersByClass = performersOfClass(
  'selectDancePerformersByClass',
  [label(['Here you say who performs in "', dance.NameOfDance, oneByOne]), info(['These are the students of "', given('Classes').NameOfClassGroup, inBulk])],
  outlined('Add All', open('classDanceAddAll', 'MODAL')),
  finish,
);

/** Leads to a dance's way out of a class. */
export const selectDancePerformersByClass2 = performersOfClass(
  'selectDancePerformersByClass2',
  info('Please remove the students who will no longer be in this dance.'),
  outlined('Remove All', open('classDanceRemoveAll', 'MODAL')),
  finish,
);
