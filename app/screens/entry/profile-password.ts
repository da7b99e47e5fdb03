import { back } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { editForm, required } from '../../builders/form.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';

export default screen('profilePassword', () => ({
  top: appBar('Set Password', arrowBack),
  body: editForm(user, { fields: [['Password', required]], submit: ['SAVE CHANGES', back] }),
}));
