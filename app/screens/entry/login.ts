import { forgotPassword, logout, open } from '../../builders/actions.ts';
import { loginForm, required } from '../../builders/form.ts';
import { plain } from '../../builders/library.ts';
import { centred } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';

export default screen('login', () => ({
  statusBar: 'dark',
  onVisit: logout,
  layout: { justifyContent: 'center' },
  body: [
    centred('Login', { fontFamily: '@heading', fontSize: 24, fontWeight: '700' }),
    loginForm({
      fields: [
        ['Email', required],
        ['Password', required],
      ],
      submit: ['LOGIN', open('homeRouting')],
    }),
    plain('Forgot PAssword?', forgotPassword, { primaryColor: '#999999' }),
    centred('OR'),
    plain('Signup', open('clientSignup')),
  ],
}));
