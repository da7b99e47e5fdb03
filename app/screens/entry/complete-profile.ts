import { open } from '../../builders/actions.ts';
import { appBar } from '../../builders/bars.ts';
import { detail, subject } from '../../builders/notes.ts';
import { centred, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';
import { accountTabs } from './account-tabs.ts';
import { phone } from './phone.ts';

export default screen('completeProfile', () => ({
  top: appBar('Complete Profile'),
  body: [
    subject(user.ProfilePicture, [user.FirstName, ' ', user.LastName], centred(user.Email)),
    detail('Studio Code', user.CompanyCode),
    detail('Studio', user.Studio.Name),
    phone('CONTINUE', when(user.CompanyCode.isEmpty, open('linkPerformer')), open('homeRouting')),
  ],
  bottom: accountTabs,
}));
