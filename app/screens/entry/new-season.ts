import { open } from '../../builders/actions.ts';
import { appBar } from '../../builders/bars.ts';
import { question } from '../../builders/cards.ts';
import { editForm, required } from '../../builders/form.ts';
import { button, outlined } from '../../builders/library.ts';
import { centred } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';

export const newSeasonDirections = question(
  'newSeasonDirections',
  centred('Please add any new Classes\nand Students through Admin\nbefore you proceed with\nyour New Season Set Up.'),
  button('ADMIN', open('adminHome')),
  outlined('Proceed', open('newSeasonSetup')),
);

// The question beneath has no way back.
const home = open('hqHome', 'SLIDE_RIGHT');

export const newSeasonSetup = screen('newSeasonSetup', () => ({
  top: appBar('New Season', ['close', home]),
  body: editForm(user.Studio, {
    fields: [
      ['StartOfDanceSeason', required],
      ['EndOfDanceSeason', { ...required, after: ['StartOfDanceSeason', 'The season has to end after it starts.'] }],
    ],
    submit: ['SAVE CHANGES', home],
  }),
}));
