import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { panel } from '../../builders/hub.ts';
import { danger } from '../../builders/library.ts';
import { detail, link, readiness } from '../../builders/notes.ts';
import { heading } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';
import { classDances } from './class-dances.ts';
import { classHead, schedule } from './class-head.ts';

const theClass = given('Classes');

export default screen('classOverview', has => ({
  top: appBar('Class', arrowBack, ['edit', open('classEdit')]),
  body: [
    classHead(theClass, schedule(theClass), readiness(theClass.ClassSetupComplete)),
    detail('Instructor', theClass.InstructorsWithUserAccounts.FullName),
    detail('Assistant', theClass.Assistant.FullName),
    link('Video link', theClass.VideoLink),
    link('Video file', theClass.LinkToVideo.address),
    detail('Notes', theClass.MiscNotesOrLink),
    panel(
      has,
      'This class',
      ['Students', 'people', open('classStudents')],
      ['Manage students', 'person-add', open('manageClassStudents', 'PUSH', user.Studio)],
      ['Manage dances', 'stars', open('staffDanceSelection')],
      ['Links and notes', 'link', open('editClassMisc')],
    ),
    heading([theClass.Students.counted('student', 'students'), ', ', theClass.Dances.counted('dance', 'dances')]),
    classDances(theClass, open('classDancePerformers')),
    danger('Delete class', open('classDelete', 'MODAL'), { type: 'outlined', icon: 'delete' }),
  ],
}));
