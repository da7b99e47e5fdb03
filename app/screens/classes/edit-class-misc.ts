import { back } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { editForm } from '../../builders/form.ts';
import { centred } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';

export default screen('editClassMisc', () => ({
  top: appBar('Edit Class Misc.', arrowBack),
  body: [
    centred('All of these links will be visible on the Verodu Rud.'),
    editForm(given('Classes'), {
      fields: ['LinkToVideo', 'VideoLink', ['MiscNotesOrLink', { multiline: true }]],
      hidden: { Studio: user.Studio },
      submit: ['UPDATE CLASSES/GROUP', back],
    }),
  ],
}));
