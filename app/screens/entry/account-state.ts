import { open } from '../../builders/actions.ts';
import { button } from '../../builders/library.ts';
import { centred, orElse, round } from '../../builders/objects.ts';
import type { Piece, Pieces } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';
import { accountTabs } from './account-tabs.ts';

/** Tells why the app can't be used yet. */
const accountState = (key: ScreenKey, message: readonly [what: string, then: string], fontSize = 16, more: Pieces = []) =>
  screen(key, () => ({
    statusBar: 'dark',
    layout: { alignItems: 'center', justifyContent: 'center', gap: 40 },
    body: [
      round(orElse(user.Studio.CompanyLogo, 'noLogo'), 199, { imageResize: 'contain', backgroundColor: '#ddd' }),
      centred(message.join('\n\n'), { fontSize, fontWeight: '500' }, { width: 277 }),
      more,
    ],
    bottom: accountTabs,
  }));

const reenter: Piece = button('Re-enter Code', open('companyStudio'), { borderRadius: 18, layout: { width: 277 } });

export const orgInactive = accountState('orgInactive', [
  'Your Studio may still be\u00a0in the process of being\u00a0set up.',
  'Please check with your Studio Admin for assistance.',
]);
export const orgCodeDoesNotMatch = accountState(
  'orgCodeDoesNotMatch',
  [
    "The Studio Code in your account doesn't match the code of the Studio you're connected to.",
    'Please re-enter the code or check with your Studio Admin for assistance.',
  ],
  16,
  reenter,
);
export const userNotApproved = accountState('userNotApproved', ['Please wait for the curtains to raise.', 'Your Studio Admin has to grant you access.'], 24);
export const userIsPortalUser = accountState('userIsPortalUser', [
  'If you are seeing this message, you are logging into the incorrect app.',
  'Please log in to Tarnell Backstage Portal to view your information.',
]);
