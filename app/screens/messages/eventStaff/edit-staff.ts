import { back, update } from '../../../builders/actions.ts';
import { appBar, close, lightBar } from '../../../builders/bars.ts';
import { colors } from '../../../builders/colors.ts';
import { button } from '../../../builders/library.ts';
import { nameOf } from '../../../builders/names.ts';
import { divider, headline, orElse, picture } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given } from '../../../builders/sources.ts';
import { removal } from '../../../builders/steps.ts';
import { roleInput, shift } from './role.ts';

const member = given('EventStaff');

export default screen('editStaffAndAssistants', () => ({
  top: appBar('Edit Staff & Assistants', close, undefined, lightBar),
  body: [
    picture(
      orElse(member.User.ProfilePicture, 'noCover'),
      { width: 160, height: 160, alignSelf: 'center' },
      { imageResize: 'contain', borderColor: colors.line, borderWidth: 1 },
    ),
    headline(nameOf(member)),
    roleInput(member.Role),
    button('Save Changes', [update(member, shift(member, member.Event.NameOfEvent)), back]),
    divider,
    removal('Volunteer', member, back),
  ],
}));
