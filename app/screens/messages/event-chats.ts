import { open } from '../../builders/actions.ts';
import { chat } from '../../builders/chat.ts';
import { colors } from '../../builders/colors.ts';
import { plain } from '../../builders/library.ts';
import { centred } from '../../builders/objects.ts';
import { given } from '../../builders/sources.ts';

const event = given('Events');
const notice = (text: string) => centred(text, { color: colors.quiet });

const ofVolunteers = { Event: event, VolunteerMessage: true };
/** They stand on the board of the show's volunteers, too. */
const board = event.Messages.where(message => [message.EventChatMessage.isTrue, message.VolunteerMessage.isTrue]);
const forAll = notice('All volunteers will be able to see\nmessages posted on this page.');

export const eventChats = [
  chat('eventChat', {
    title: 'Event Chat',
    about: [notice('Staff and volunteers with Preview Access\nwill be able to see these messages.'), plain('Write to staff only', open('eventChat2'))],
    messages: board,
    writes: { ...ofVolunteers, EventChatMessage: true },
  }),
  chat('eventChat2', {
    title: 'Event Chat: Staff',
    about: notice('Only owners, admins and staff see\nthese messages. Volunteers do not.'),
    messages: event.Messages.where(message => [message.EventChatMessage.isFalse, message.VolunteerMessage.isTrue]),
    writes: ofVolunteers,
  }),
  chat('volunteerConnect', { title: 'Volunteer Connect', about: forAll, messages: board }),
];
