import { appBar, arrowBack } from '../../builders/bars.ts';
import { detail, info, subject } from '../../builders/notes.ts';
import { when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';
import { flagSwitch } from '../../builders/switches.ts';

const { CodeCheckFlag, Name } = user.Studio;

export default screen('companyCodeCheck', () => ({
  top: appBar('Company Code Check', arrowBack),
  body: [
    subject(user.ProfilePicture, [user.FirstName, ' ', user.LastName]),
    detail('Email', user.Email),
    detail('Studio', Name),
    flagSwitch('Code check', given('Studios').CodeCheckFlag),
    when(CodeCheckFlag.isTrue, detail('Company Code', user.CompanyCode)),
    when(CodeCheckFlag.isFalse, info('Switch the code check on to see the code in your account.')),
  ],
}));
