import { open } from '../../builders/actions.ts';
import { button } from '../../builders/library.ts';
import { centred, round } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';

export default screen('welcome', () => ({
  statusBar: 'hidden',
  background: 'rgba(235, 6, 6, 1)',
  layout: { alignItems: 'center', justifyContent: 'space-evenly' },
  body: [
    centred('Tarnell Backstage', { fontFamily: '@heading', fontSize: 35, fontWeight: '500', color: '@background' }),
    round(user.Studio.CompanyLogo, 282),
    button('Make an Entrance', open('login'), { borderRadius: 300, primaryColor: '@background', layout: { width: 259 } }),
  ],
}));
