import { appBar, arrowBack } from '../../builders/bars.ts';
import { place } from '../../builders/library.ts';
import { detail, info, subject } from '../../builders/notes.ts';
import { label, row, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';

const { CodeCheckFlag, Name } = user.Studio;

export default screen('companyCodeCheck', () => ({
  top: appBar('Company Code Check', arrowBack),
  body: [
    subject(user.ProfilePicture, [user.FirstName, ' ', user.LastName]),
    detail('Email', user.Email),
    detail('Studio', Name),
    row(
      { minHeight: 44 },
      label('Code check', {}, { flex: 1 }),
      place('switch', 'Switch', { toggle: given('Studios').CodeCheckFlag, color: '@primary', label: 'Code check' }),
    ),
    when(CodeCheckFlag.isTrue, detail('Company Code', user.CompanyCode)),
    when(CodeCheckFlag.isFalse, info('Switch the code check on to see the code in your account.')),
  ],
}));
