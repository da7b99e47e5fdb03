import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { outlined } from '../../builders/library.ts';
import { nameOf } from '../../builders/names.ts';
import { detail, info, subject } from '../../builders/notes.ts';
import { heading, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';
import { flagSwitch } from '../../builders/switches.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';
import { inHand } from './account-parts.ts';

const account = given('Users');

const roles = [
  heading('In the studio'),
  when(user.IsOwner.isTrue, flagSwitch('Owner', account.IsOwner)),
  flagSwitch('Admin', account.IsAdmin),
  flagSwitch('Staff', account.IsStaff),
  flagSwitch('Assistant', account.IsAssistant),
  flagSwitch('Client', account.IsClient),
  flagSwitch('Hidden from the client list', account.HiddenFromClientList),
  flagSwitch('Guardian', account.IsGuardian),
  flagSwitch('Student', account.IsStudent),
];

/** It begins with a question about what they are, for those who decide that. */
const linkStudents = [
  when(account.is(user), open('assignToPerformer')),
  when(account.IsOwner.isFalse, open('assistant')),
  when(user.IsOwner.isTrue, open('assistant')),
  open('assignToPerformer'),
];

/** Says who somebody is, and decides what they are in the studio. */
const userCard = (key: ScreenKey, title: string, above: Pieces = []) =>
  screen(key, () => ({
    top: appBar(title, arrowBack),
    body: [
      subject(account.ProfilePicture, nameOf(account)),
      above,
      detail('Participating students', account.ParticipatingStudents),
      detail('Email', account.Email),
      detail('Phone number', account.PhoneNumber),
      when(account.is(user), info('This is your own account. What you are, others decide.')),
      when(
        account.isNot(user),
        when(account.IsOwner.isTrue, when(user.IsOwner.isFalse, info('This is the account of an owner. What they are, owners decide.'))),
        inHand(account, roles),
      ),
      outlined('Link students', linkStudents),
    ],
  }));

export const userNameCard = userCard('userNameCard', 'New User', info('You have let them in.'));
export const userAccount = userCard('userAccount', 'User Account');
