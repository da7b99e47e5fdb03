import { info } from '../../../builders/notes.ts';
import { column, when } from '../../../builders/objects.ts';
import { given, type Words } from '../../../builders/sources.ts';

const { Class, Event, Studio } = given('Reminders');
const to = (whom: string, name: Words) => info([`With "Send" it goes out at once, to ${whom} `, name, '.']);

/** Stands above whatever sends a reminder: that can't be taken back. */
export const goesOut = column(
  {},
  when(Class.ID.hasValue, to('the families of', Class.NameOfClassGroup)),
  when(Event.ID.hasValue, to('the families of the performers in', Event.NameOfEvent)),
  when(Class.ID.isEmpty, when(Event.ID.isEmpty, to('everybody in', Studio.Name))),
);
