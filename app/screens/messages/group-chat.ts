import { push } from '../../builders/actions.ts';
import { bin, bubble, chat } from '../../builders/chat.ts';
import { nameOf } from '../../builders/names.ts';
import { centred, divider, when } from '../../builders/objects.ts';
import { all, created, ownStudio, user, type Words } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const staff = user.Studio.Users.where(colleague => [colleague.IsStaff.isTrue, colleague.Approved.isTrue]);

const sent = created('Messages').MessageText;

const groupChat = (key: ScreenKey) =>
  chat(key, {
    title: 'Group Connect',
    about: [centred('These messages will be seen by the\nentire staff.'), divider],
    messages: all('Messages').where(message => [ownStudio(message), message.GroupMessage.isTrue, message.VolunteerMessage.isFalse]),
    each: message => {
      const { MessageText, Name, CreatedDay, Sender } = message;
      const by = (...name: readonly (string | Words)[]) =>
        bubble(MessageText, ['\u00a0', ...name, '-\u00a0', CreatedDay.as('dateOnlyAbsolute')], when(Sender.is(user), bin(message)));
      // Once an account is gone, only its messages know the name.
      return [when(Sender.ID.hasValue, by(...nameOf(Sender))), when(Sender.ID.isEmpty, by(Name))];
    },
    writes: { Name: [user.FirstName, user.LastName], GroupMessage: true },
    afterwards: when(sent.hasValue, push(staff, 'Staff Group Message', sent, 'staffGroupConnect')),
  });

export const groupChats = [groupChat('staffGroupConnect'), groupChat('adminGroupConnect')];
