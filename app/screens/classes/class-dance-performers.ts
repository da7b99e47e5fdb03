import { open } from '../../builders/actions.ts';
import { button, outlined } from '../../builders/library.ts';
import { info } from '../../builders/notes.ts';
import { performersOfClass } from '../../builders/performers.ts';
import { given } from '../../builders/sources.ts';
import { atStep } from '../../builders/steps.ts';

export default performersOfClass(
  'classDancePerformers',
  [
    atStep(1, info(['Tick everybody who performs in ', given('Dances').NameOfDance, '.'])),
    atStep(2, info('A longer task of yours is still running. Its changes may show here a little later.')),
  ],
  button('Add all', open('classDanceAddAll', 'MODAL')),
  outlined('Remove all', open('classDanceRemoveAll', 'MODAL')),
);
