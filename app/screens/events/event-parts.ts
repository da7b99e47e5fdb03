import { open } from '../../builders/actions.ts';
import { only } from '../../builders/roles.ts';
import { user } from '../../builders/sources.ts';

/** Out of an event's set-up. Not all staff have the admins' home. */
export const toHome = [only('admins', open('adminHome', 'SLIDE_RIGHT', user.Studio)), open('hqHome', 'SLIDE_RIGHT')];
