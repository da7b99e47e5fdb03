import { picture } from '../../builders/objects.ts';
import type { Picture } from '../../builders/pieces.ts';
import { type RecordOf, user, type Value } from '../../builders/sources.ts';

/** A student's name as it is kept: with one space, which doesn't break. */
export const joinedName = ({ FirstName, LastName }: Pick<RecordOf<'Students'>, 'FirstName' | 'LastName'>) => [FirstName, '\u00a0', LastName];

export const studioLogo = (logo: Value<'image'> | Picture = user.Studio.CompanyLogo) =>
  picture(logo, { width: 120, height: 120, alignSelf: 'center' }, { imageResize: 'contain' });
