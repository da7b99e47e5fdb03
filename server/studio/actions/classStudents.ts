import { action } from '../action.ts';
import type { Desk } from '../desk.ts';
import { staff } from '../rules/who.ts';

const setAll = (linked: boolean) => (inputs: { readonly class: string; readonly dance: string }, desk: Desk) => {
  const dance = desk.named('Dances', inputs.dance);
  for (const student of desk.of('Students', 'Classes', desk.named('Classes', inputs.class).id))
    desk.setLink('Students', student.id, 'Dances', dance.id, linked);
  return {};
};

/** Every student of a class performs in a dance, or none of them does. Other performers stay. */
export const linkClassStudents = action('linkClassStudents', staff, setAll(true));
export const unlinkClassStudents = action('unlinkClassStudents', staff, setAll(false));
