import { action } from '../action.ts';
import { staff } from '../rules/who.ts';

/** Shows keep the name and the address of where they were. */
export const deleteVenue = action('deleteVenue', staff, ({ venue }, desk) => desk.remove('Venues', desk.named('Venues', venue).id));
