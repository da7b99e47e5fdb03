import { back, open } from '../../builders/actions.ts';
import { appBar, close } from '../../builders/bars.ts';
import { question } from '../../builders/cards.ts';
import { editForm } from '../../builders/form.ts';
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

export const newSeasonSetup = screen('newSeasonSetup', () => ({
  top: appBar('New Season', close),
  body: editForm(user.Studio, {
    fields: [
      ['StartOfDanceSeason', { required: true }],
      ['EndOfDanceSeason', { required: true }],
    ],
    submit: ['SAVE CHANGES', back],
  }),
}));
