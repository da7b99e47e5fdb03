import { appBar, arrowBack } from '../../builders/bars.ts';
import { place } from '../../builders/library.ts';
import { detail, info } from '../../builders/notes.ts';
import { centred, label, round, row, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';

const { CodeCheckFlag, Name } = user.Studio;

export default screen('companyCodeCheck', () => ({
  top: appBar('Company Code Check', arrowBack),
  body: [
    round(user.ProfilePicture, 96, {}, { alignSelf: 'center' }),
    centred([user.FirstName, ' ', user.LastName], { fontFamily: '@heading', fontSize: 20, fontWeight: '500' }),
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
