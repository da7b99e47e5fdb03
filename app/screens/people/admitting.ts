import { actionRow } from '../../builders/actionRow.ts';
import { open, push, update } from '../../builders/actions.ts';
import { appBar, tabBar } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { icon } from '../../builders/library.ts';
import { list } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { caption, centred, column, heading, round, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { type RecordOf, user } from '../../builders/sources.ts';
import { waiting } from '../../builders/waiting.ts';
import { studioLogo } from './studio-logo.ts';

/** No studio has this code. */
const blocked = 'x';
const block = (u: RecordOf<'Users'>) => update(u, { Approved: false, CompanyCode: blocked });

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
    heading('New Users'),
    // Who is blocked stays here, to be let in after all.
    list(waiting, {
      by: u => u.LastName,
      paged: true,
      gap: 0,
      each: u =>
        actionRow(approve(u), round(u.ProfilePicture, 40), nameOf(u), caption(u.ParticipatingStudents, { multiline: false }), [
          when(u.CompanyCode.is(blocked), caption('Blocked')),
          when(u.CompanyCode.isNot(blocked), icon('block', { iconColor: '#f60606', label: ['Block ', ...nameOf(u)], onPress: block(u) })),
        ]),
      empty: 'No new users at this time.',
    }),
  ],
  bottom: tabBar([['All Users', 'people-outline', open('usersHub')]]),
}));
