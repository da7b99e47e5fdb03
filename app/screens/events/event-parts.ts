import { open } from '../../builders/actions.ts';
import { caption, when } from '../../builders/objects.ts';
import { only } from '../../builders/roles.ts';
import { given, user } from '../../builders/sources.ts';

const { EndDateTime: end } = given('Events');
export const untilItsEnd = when(end.hasValue, caption(['until ', end.as('absoluteDatetime')]));

/** Out of an event's set-up. Not all staff have the admins' home. */
export const toHome = [only('admins', open('adminHome', 'SLIDE_RIGHT', user.Studio)), open('hqHome', 'SLIDE_RIGHT')];
