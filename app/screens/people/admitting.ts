import { open, push, update } from '../../builders/actions.ts';
import { appBar, tabBar } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { simpleList } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { centred, column } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { type RecordOf, user } from '../../builders/sources.ts';
import { waiting } from '../../builders/waiting.ts';
import { studioLogo } from './parts.ts';

/** With the code too: whoever was blocked has lost it, and would still be kept out. */
const approve = (u: RecordOf<'Users'>) => [
  update(u, { Approved: true, CompanyCode: user.Studio.OrganizationCode }),
  push(u, "You've been approved in Tarnell Portal!", 'Login at your convenience.\u00a0'),
  open('userNameCard'),
];

export default screen('admitting', () => ({
  top: appBar('Admitting', ['arrow-back', open('adminHome')]),
  body: [
    studioLogo(),
    column({}, centred('Click on name to approve.'), centred('Click on the red block circle to block.', { color: colors.quiet })),
    simpleList(waiting, {
      by: u => u.LastName,
      paged: true,
      header: 'New Users\u00a0',
      each: u => ({
        title: nameOf(u),
        text: u.ParticipatingStudents,
        picture: u.ProfilePicture,
        tap: approve(u),
        right: { icon: 'block', iconColor: '#f60606', onPress: update(u, { Approved: false, CompanyCode: 'x' }) },
      }),
      empty: 'No new users at this time.',
    }),
  ],
  bottom: tabBar([['All Users', 'people-outline', open('usersHub')]]),
}));
