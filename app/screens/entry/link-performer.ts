import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { editForm } from '../../builders/form.ts';
import { button } from '../../builders/library.ts';
import { centred } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';

const goOn = open('companyStudio');

export default screen('linkPerformer', () => ({
  top: appBar('Performers\n', arrowBack),
  body: [
    centred('Please list your performers.\u00a0', { fontWeight: '500' }),
    editForm(user, {
      fields: [['ParticipatingStudents', { label: 'Participating Performers' }]],
      submit: ['Submit', goOn],
      submitLook: { backgroundColor: '@secondary', shadow: null },
    }),
    button('Skip', goOn, { layout: { width: 160, alignSelf: 'center' } }),
  ],
}));
