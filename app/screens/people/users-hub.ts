import { open } from '../../builders/actions.ts';
import { appBar } from '../../builders/bars.ts';
import { icon } from '../../builders/library.ts';
import { divider, label, row } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';
import { studioLogo } from './studio-logo.ts';

const accounts = (text: string, to: ScreenKey) => [
  row({ minHeight: 44 }, label(text, {}, { flex: 1 }), icon('settings', { label: text, onPress: open(to) })),
  divider,
];

export default screen('usersHub', () => ({
  top: appBar('Users', ['arrow-back', open('adminHome')]),
  body: [
    studioLogo(),
    divider,
    accounts('Admin & Staff Accounts', 'adminAndStaffAccounts'),
    accounts('Client & Student Accounts', 'clientAndStudentAccounts'),
    accounts('Unassigned Accounts', 'unassignedAccounts'),
  ],
}));
