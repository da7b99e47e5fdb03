import { back } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { detail } from '../../builders/notes.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';
import { phone } from './phone.ts';

export default screen('myPhoneNumber', () => ({
  top: appBar('My Phone Number', arrowBack),
  body: [
    detail('Phone Number', user.PhoneNumber),
    detail('Country Code', user.PhoneNumberIntlCountryCode),
    detail('Number Within That Country', user.PhoneNumberIntlNumber),
    phone('SAVE CHANGES', back),
  ],
}));
