import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { simpleList } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { detail, info, subject } from '../../builders/notes.ts';
import { centred, heading, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';
import { studentLine } from '../../builders/subjects.ts';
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
    // What staff writes to guardians comes as a push, and is found here once that is gone.
    when(
      user.IsGuardian.isTrue,
      when(
        user.Students.count.over(0),
        heading('Student Notes'),
        simpleList(user.Students, { by: student => student.Name, each: student => ({ ...studentLine(student), tap: open('studentNotes') }) }),
      ),
    ),
  ],
}));
