import { back, update } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { editForm } from '../../builders/form.ts';
import { nameOf } from '../../builders/names.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';

export default screen('profileEdit', () => ({
  top: appBar('Edit Profile', arrowBack),
  body: editForm(user, {
    fields: ['FirstName', 'LastName', 'Email', 'ProfilePicture', ['ParticipatingStudents', { label: 'Participating Performers (To Update or Change)' }]],
    submit: ['SAVE CHANGES', update(user, { FullName: nameOf(user) }), back],
  }),
}));
