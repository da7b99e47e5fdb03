import { open } from '../../builders/actions.ts';
import { appBar, arrowBack, lightBar } from '../../builders/bars.ts';
import { button } from '../../builders/library.ts';
import { subject } from '../../builders/notes.ts';
import { centred, headline, pressable } from '../../builders/objects.ts';
import { except, only } from '../../builders/roles.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';
import { danceDetails } from './dance-details.ts';

const dance = given('Dances');
/** Ends the creation. Beneath it lie its steps, so there is no way back from where it leads. */
export const danceDetailsReview = screen('danceDetailsReview', () => ({
  top: appBar('7/7: Review', arrowBack, undefined, lightBar),
  body: [
    headline(dance.NameOfDance),
    danceDetails(),
    button('Finish', [only('admins', open('adminAllDances', 'PUSH', user.Studio)), except('admins', open('staffMenu', 'PUSH', user.Studio))]),
  ],
}));

const inEvent = dance.DanceRosterParticipants.where(participant => [participant.Event.is(given('Events'))]);

export const danceInfoWithEvents = screen('danceInfoWithEvents', () => ({
  top: appBar('Dance', arrowBack),
  body: [
    subject(
      given('Classes').ClassPicture,
      dance.NameOfDance,
      pressable(
        open('eventDancePerformersList', 'FLOAT_UP'),
        { minHeight: 44, justifyContent: 'center' },
        centred(inEvent.counted('participant', 'participants'), { color: '@primary' }),
      ),
    ),
    danceDetails({ moreMusic: [] }),
  ],
}));
