import { back, logout, open, remove } from '../../builders/actions.ts';
import { card } from '../../builders/cards.ts';
import { button, danger } from '../../builders/library.ts';
import { centred, sideBySide } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';

export default screen('profileDeleteAccount', () => ({
  statusBar: 'hidden',
  background: '@primaryDark',
  layout: { justifyContent: 'center' },
  body: card(
    centred('Delete Account', { fontFamily: 'system', fontSize: 24, fontWeight: '500' }),
    centred('Are you sure you want to permanently delete your account?\u00a0', { fontWeight: '500' }),
    sideBySide(button('Cancel', back), danger('Yes', [remove(user), logout, open('welcome')])),
  ),
}));
