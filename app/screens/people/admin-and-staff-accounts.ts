import { appBar, arrowBack } from '../../builders/bars.ts';
import { list } from '../../builders/lists.ts';
import { caption, column, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { ownStudio } from '../../builders/sources.ts';
import { type Account, accountRow } from './account-parts.ts';

/** With those hidden from the client list: they may show nowhere else, and nobody could bring them back. */
const roles = (u: Account) => [
  ['Owner', u.IsOwner] as const,
  ['Admin', u.IsAdmin] as const,
  ['Staff', u.IsStaff] as const,
  ['Assistant', u.IsAssistant] as const,
  ['Hidden client', u.HiddenFromClientList] as const,
];

export default screen('adminAndStaffAccounts', () => ({
  top: appBar('Admin & Staff Accounts', arrowBack),
  body: list('Users', {
    where: u => roles(u).map(([, role]) => [ownStudio(u), role.isTrue]),
    by: u => u.LastName,
    paged: true,
    each: u => {
      const shown = roles(u).map(([name, role]) => when(role.isTrue, caption(name)));
      return accountRow(u, caption(u.Email, { multiline: false }), column({ alignItems: 'flex-end' }, shown));
    },
  }),
}));
