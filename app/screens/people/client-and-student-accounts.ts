import { appBar, arrowBack } from '../../builders/bars.ts';
import { list, searchBox } from '../../builders/lists.ts';
import { caption, orElse, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { type Test, typed, user } from '../../builders/sources.ts';
import { type Account, accountRow, switched } from './account-parts.ts';
import { studioLogo } from './studio-logo.ts';

const accounts = (called: string, kind: (u: Account) => readonly Test[]) => [
  searchBox(`Search ${called}`, `${called}-search`),
  list('Users', {
    called,
    where: u => [u.CompanyCode.is(user.CompanyCode), ...kind(u), u.FullName.contains(typed(`${called}-search`))],
    paged: true,
    each: u => accountRow(u, when(u.ParticipatingStudents.hasValue, caption(u.ParticipatingStudents))),
    quiet: true,
    empty: `No ${called} found`,
  }),
];

export default screen('clientAndStudentAccounts', () => ({
  top: appBar('Client & Student Accounts', arrowBack),
  body: [
    studioLogo(orElse(user.Studio.CompanyLogo, 'noCover')),
    switched(
      'Clients',
      user.ClientAccountsViewFlag,
      accounts('clients', u => [u.IsClient.isTrue, u.HiddenFromClientList.isFalse]),
    ),
    switched(
      'Students',
      user.ClientAccountsSecondViewFlag,
      accounts('students', u => [u.IsStudent.isTrue]),
    ),
  ],
}));
