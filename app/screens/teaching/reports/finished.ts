import { open } from '../../../builders/actions.ts';
import { when } from '../../../builders/objects.ts';
import { given, user } from '../../../builders/sources.ts';

/** Leads on from a report. The class's reports learn from the user in their route that its forms lie beneath them. */
export const nextStudent = open('classProgressReports', 'PUSH', user);
export const toClasses = open('staffAllClasses', 'SLIDE_RIGHT', user.Studio);
/** A report outlives its class. */
export const toClassReports = [when(given('Classes').ID.hasValue, open('classProgressReports', 'SLIDE_RIGHT', user)), toClasses];
