import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { required, signupForm } from '../../builders/form.ts';
import { plain } from '../../builders/library.ts';
import { nameOf } from '../../builders/names.ts';
import { centred } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';

export default screen('clientSignup', () => ({
  top: appBar('Signup', arrowBack),
  body: [
    centred('Please allow some time after Sign up for Admin to allow access.', { fontWeight: '500' }),
    signupForm({
      fields: [
        ['FirstName', required],
        ['LastName', required],
        ['ProfilePicture', { label: 'Profile Picture\n(We need to access your camera to allow you to upload pictures)' }],
        ['Email', required],
        ['Password', required],
        ['OptIn', { required: true, placeholder: 'Enter opt in auth...' }],
      ],
      hidden: typed => ({ FullName: nameOf(typed) }),
      submit: ['SIGNUP', open('completeProfile', 'NONE')],
    }),
    plain('Already have an account?', open('login', 'SLIDE_RIGHT')),
  ],
}));
