import { run } from '../../builders/actions.ts';
import { question } from '../../builders/cards.ts';
import { headline, label } from '../../builders/objects.ts';
import { goOn } from '../../builders/setupCards.ts';
import { given } from '../../builders/sources.ts';

const [theClass, event, room] = [given('Classes'), given('Events'), given('BackstageLocations')];

/** One opens from the list of classes, the other from the class. */
export const assignClass = (['assignClassStudents', 'eventBackstageAssignClass'] as const).map(key =>
  question(
    key,
    headline('Assign class students?'),
    label(['You are going to assign all students from the class "', theClass.NameOfClassGroup, '" to the location "', room.BackstageLocation, '".']),
    label('Attention: if a student is already assigned to another location, their assignment will be changed.'),
    goOn(['Assign', run('assignClass', { class: theClass.ID, event: event.ID, location: room.ID })]),
  ),
);
