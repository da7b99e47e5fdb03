import { push } from '../../builders/actions.ts';
import { bin, bubble, chat } from '../../builders/chat.ts';
import { nameOf } from '../../builders/names.ts';
import { centred, divider, when } from '../../builders/objects.ts';
import { all, created, ownStudio, user } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const staff = user.Studio.Users.where(colleague => [colleague.IsStaff.isTrue, colleague.Approved.isTrue]);

const sent = created('Messages').MessageText;

const groupChat = (key: ScreenKey) =>
  chat(key, {
    title: 'Group Connect',
    about: [centred('These messages will be seen by the\nentire staff.'), divider],
    messages: all('Messages').where(message => [ownStudio(message), message.GroupMessage.isTrue, message.VolunteerMessage.isFalse]),
    each: message => {
      const signature = ['\u00a0', ...nameOf(message.Sender), '-\u00a0', message.CreatedDay.as('dateOnlyAbsolute')];
      return bubble(message.MessageText, signature, when(message.Sender.is(user), bin(message)));
    },
    writes: { Name: [user.FirstName, user.LastName], GroupMessage: true },
    afterwards: when(sent.hasValue, push(staff, 'Staff Group Message', sent, 'staffGroupConnect')),
  });

export const groupChats = [groupChat('staffGroupConnect'), groupChat('adminGroupConnect')];
