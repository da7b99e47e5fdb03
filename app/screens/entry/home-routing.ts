import { logout, open } from '../../builders/actions.ts';
import { caption, centred, orElse, pressable, round, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';

const { Studio } = user;

export default screen('homeRouting', () => ({
  statusBar: 'dark',
  onVisit: [
    when(user.PhoneNumber.isEmpty, open('completeProfile', 'NONE')),
    when(user.CompanyCode.isEmpty, open('companyStudio', 'NONE')),
    when(Studio.Active.isFalse, open('orgInactive', 'NONE')),
    when(user.CompanyCode.isNot(Studio.OrganizationCode), open('orgCodeDoesNotMatch', 'NONE')),
    when(user.Approved.isFalse, open('userNotApproved', 'NONE')),
    when(user.IsPortalUser.isTrue, open('userIsPortalUser', 'NONE')),
    open('hqHome', 'NONE'),
  ],
  layout: { alignItems: 'center', justifyContent: 'center' },
  body: [round(orElse(Studio.CompanyLogo, 'noCover'), 199, { imageResize: 'contain' }), centred("It's\u00a0\n\nShowtime", { fontSize: 24, fontWeight: '500' })],
  // Above the place of messages: without a connection one of them shows most of the time.
  bottom: pressable(
    [logout, open('goodbye')],
    { padding: 16, marginBottom: 80 },
    caption('Stuck on this screen? Please tap to logout.', { textAlignment: 'center', color: 'rgba(117, 117, 117, 1)' }),
  ),
}));
