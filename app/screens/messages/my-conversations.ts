import { appBar, arrowBack } from '../../builders/bars.ts';
import { nameOf } from '../../builders/names.ts';
import { detail, info, subject } from '../../builders/notes.ts';
import { centred, heading, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';
import { conversationRows, none } from './conversation-rows.ts';

export default screen('myConversations', () => ({
  top: appBar('Messages', arrowBack),
  body: [
    subject(user.ProfilePicture, nameOf(user), centred(user.Studio.Name)),
    detail('Phone number', user.PhoneNumber),
    detail('Email', user.Email),
    detail('Participating students', user.ParticipatingStudents),
    heading('Conversations'),
    when(user.ShowInfoHints.isTrue, info('Only those who take part in a conversation can read it.')),
    conversationRows('privateConversationThread'),
    none,
  ],
}));
