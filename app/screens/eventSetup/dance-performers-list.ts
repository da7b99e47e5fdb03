import { appBar, close } from '../../builders/bars.ts';
import { simpleList } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { info } from '../../builders/notes.ts';
import { asset, label, when } from '../../builders/objects.ts';
import { only } from '../../builders/roles.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';

const inEvent = given('Dances').DanceRosterParticipants.where(participant => [participant.Event.is(given('Events'))]);

export default screen('eventDancePerformersList', () => ({
  top: appBar("Dance's Performers", close, undefined, { shadow: false }),
  body: [
    label(['Total\u00a0', inEvent.counted('participant', 'participants'), "\u00a0in the Event's Dance Roster"], { fontWeight: '700' }),
    only('staff', when(user.PreviewAccess.isTrue, info('Please go to Event Set Up to add / remove Event Performers to this Dance.'))),
    simpleList(inEvent, {
      by: participant => participant.LastName,
      paged: true,
      finds: 'Search...',
      each: participant => ({ title: nameOf(participant), picture: asset('noPicture') }),
      empty: '\n\nNo Performers are added to this Dance',
    }),
  ],
}));
