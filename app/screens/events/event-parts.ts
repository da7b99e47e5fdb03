import { open } from '../../builders/actions.ts';
import { caption, when } from '../../builders/objects.ts';
import { only } from '../../builders/roles.ts';
import { given, user } from '../../builders/sources.ts';

const { EndDateTime: end } = given('Events');
export const untilItsEnd = when(end.hasValue, caption(['until ', end.as('absoluteDatetime')]));

const toHQ = open('hqHome', 'SLIDE_RIGHT');
/** Not all staff have the admins' home, nor the list of events that it leads to. */
export const toHome = [only('admins', open('adminHome', 'SLIDE_RIGHT', user.Studio)), toHQ];
/** Out of an event's set-up. */
export const toEvents = [only('admins', open('companyEventsList', 'SLIDE_RIGHT')), toHQ];
