import { back, run } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { button } from '../../builders/library.ts';
import { info, subject } from '../../builders/notes.ts';
import { centred, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { atStep, goToStep } from '../../builders/steps.ts';

const [event, dance, theClass] = [given('Events'), given('Dances'), given('Classes')];
/** Those who are on the roster afterwards. */
const performers = dance.Students.where(student => [student.Events.holds(event), student.Classes.holds(theClass)]);

export default screen('eventDanceClassPerformers', () => ({
  top: appBar('Class Performers', arrowBack),
  body: [
    subject(theClass.ClassPicture, theClass.NameOfClassGroup, centred(performers.counted('Performer', 'Performers'))),
    when(performers.count.is(0), centred('To choose who performs, open the class and tap the dance there.')),
    when(performers.count.over(0), centred(['They perform in "', dance.NameOfDance, '" and take part in "', event.NameOfEvent, '".'])),
    atStep(
      1,
      when(
        performers.count.over(0),
        button('Add to dance roster', [run('addClassToRoster', { event: event.ID, dance: dance.ID, class: theClass.ID }), goToStep(2)]),
      ),
    ),
    atStep(2, info('They are on the dance roster now.'), button('Ok', back)),
  ],
}));
