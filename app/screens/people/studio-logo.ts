import { picture } from '../../builders/objects.ts';
import type { Picture } from '../../builders/pieces.ts';
import { user, type Value } from '../../builders/sources.ts';

export const studioLogo = (logo: Value<'image'> | Picture = user.Studio.CompanyLogo) =>
  picture(logo, { width: 120, height: 120, alignSelf: 'center' }, { imageResize: 'contain' });
