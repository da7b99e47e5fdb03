import { open } from '../../builders/actions.ts';
import { button } from '../../builders/library.ts';
import { centred, round } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';

export default screen('goodbye', () => ({
  statusBar: 'dark',
  layout: { alignItems: 'center', justifyContent: 'center', gap: 32 },
  body: [
    centred("It's a Wrap!!", { fontWeight: '500' }),
    round(user.Studio.CompanyLogo, 282, { imageResize: 'contain' }),
    centred('Until the next Performance!', { fontWeight: '500' }),
    button('Encore', open('login'), { layout: { width: 160 } }),
  ],
}));
