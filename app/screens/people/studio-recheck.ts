import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { button } from '../../builders/library.ts';
import { list } from '../../builders/lists.ts';
import type { Piece } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';
import { studioLogo } from './studio-logo.ts';

/** What it leads to is handed the studio. */
const ofStudio = (called: string, way: Piece) =>
  list('Studios', {
    called,
    where: studio => [studio.OrganizationCode.is(user.Studio.OrganizationCode)],
    paged: true,
    layout: { alignSelf: 'center', width: 220 },
    each: () => way,
  });

export default screen('studioRecheck', () => ({
  statusBar: 'dark',
  top: appBar('Admitting', arrowBack),
  body: [
    studioLogo(),
    ofStudio('existing', button('Existing Users', open('usersHub'))),
    ofStudio('new', button('Admit New Users', open('admitting'), { primaryColor: '@secondary' })),
  ],
}));
