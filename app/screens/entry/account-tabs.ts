import { logout, open } from '../../builders/actions.ts';
import { tabBar } from '../../builders/bars.ts';

/** For whoever can't go on into the app yet. */
export const accountTabs = tabBar(
  [
    ['Logout', 'exit-to-app', logout, open('goodbye')],
    ['Help', 'help', open('faq')],
  ],
  { activeColor: '@text', inactiveColor: '#000000' },
);
