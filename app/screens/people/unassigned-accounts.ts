import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { simpleList } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { orElse } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';
import { switched } from './account-parts.ts';
import { studioLogo } from './studio-logo.ts';

export default screen('unassignedAccounts', () => ({
  top: appBar('Unassigned Accounts', arrowBack),
  body: [
    studioLogo(orElse(user.Studio.CompanyLogo, 'noCover')),
    switched(
      'Not staff, client or student',
      user.UnassignedAccountsViewFlag,
      simpleList('Users', {
        called: 'unassigned',
        where: u => [
          u.Studio.OrganizationCode.is(user.Studio.OrganizationCode),
          ...[u.IsOwner, u.IsAdmin, u.IsStaff, u.IsClient, u.IsStudent].map(role => role.isFalse),
        ],
        by: u => u.LastName,
        paged: true,
        each: u => ({
          title: u.FullName,
          text: u.ParticipatingStudents,
          picture: u.ProfilePicture,
          tap: open('userAccount'),
          right: { icon: 'delete', iconColor: colors.danger, onPress: open('deleteUser', 'MODAL') },
        }),
        quiet: true,
        empty: 'Everybody is staff, a client or a student.',
      }),
    ),
    // Among these are the owners and whoever is signed in: accounts that aren't deleted in passing.
    switched(
      'Users without students',
      user.UnassignedAccountsSecondViewFlag,
      simpleList(given('Studios').Users, {
        called: 'without-students',
        where: u => [u.Students.count.is(0)],
        by: u => u.LastName,
        paged: true,
        each: u => ({ title: nameOf(u), picture: u.ProfilePicture, tap: open('userAccount') }),
        quiet: true,
        empty: 'Everybody has students.',
      }),
    ),
  ],
}));
