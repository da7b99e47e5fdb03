import { open } from '../../../builders/actions.ts';
import { openFinished } from '../../../builders/finished.ts';
import { when } from '../../../builders/objects.ts';
import { given, user } from '../../../builders/sources.ts';

export const toClasses = open('staffAllClasses', 'SLIDE_RIGHT', user.Studio);
/** A report outlives its class. */
export const toClassReports = [when(given('Classes').ID.hasValue, openFinished('classProgressReports', 'SLIDE_RIGHT')), toClasses];
