import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { panel } from '../../builders/hub.ts';
import { danger } from '../../builders/library.ts';
import { detail, readiness } from '../../builders/notes.ts';
import { heading } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';
import { classDances, classHead, linksAndNotes, schedule } from './class-parts.ts';

const theClass = given('Classes');

export default screen('classOverview', has => ({
  top: appBar('Class', arrowBack, ['edit', open('classEdit')]),
  body: [
    classHead(theClass, schedule(theClass), readiness(theClass.ClassSetupComplete)),
    panel(
      has,
      'This class',
      ['Students', 'people', 'classStudents'],
      ['Manage students', 'person-add', open('manageClassStudents', 'PUSH', user.Studio)],
      ['Manage dances', 'stars', 'staffDanceSelection'],
      ['Links and notes', 'link', 'editClassMisc'],
    ),
    detail('Instructor', theClass.InstructorsWithUserAccounts.FullName),
    detail('Assistant', theClass.Assistant.FullName),
    linksAndNotes(theClass),
    heading([theClass.Students.counted('student,', 'students,'), ' ', theClass.Dances.counted('dance', 'dances')]),
    classDances(theClass, open('classDancePerformers')),
    danger('Delete class', open('classDelete', 'MODAL'), { type: 'outlined', icon: 'delete' }),
  ],
}));
