import { appBar, arrowBack } from '../../builders/bars.ts';
import { centred, orElse, round } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';

export default screen('studioBanner', () => ({
  top: appBar('Studio', arrowBack),
  layout: { alignItems: 'center', justifyContent: 'center', gap: 24 },
  body: [round(orElse(user.Studio.CompanyLogo, 'noLogo'), 240), centred(user.Studio.Name, { fontFamily: '@heading', fontSize: 28, fontWeight: '600' })],
}));
