import { open } from '../../builders/actions.ts';
import { appBar } from '../../builders/bars.ts';
import { arrowTo } from '../../builders/finished.ts';
import { panel } from '../../builders/hub.ts';
import { danger, icon } from '../../builders/library.ts';
import { captioned, detail, readiness } from '../../builders/notes.ts';
import { column, heading, row } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';
import { openAt } from '../../builders/steps.ts';
import { classDances, classHead, linksAndNotes, schedule, teaching } from './class-parts.ts';

const theClass = given('Classes');

export default screen('classOverview', () => ({
  top: appBar('Class', arrowTo(open('adminAllClasses')), ['edit', open('classEdit')]),
  body: [
    classHead(theClass, schedule(theClass), readiness(theClass.ClassSetupComplete)),
    teaching,
    panel(
      'Its students',
      ['Students', 'people', 'classStudents'],
      ['Manage students', 'person-add', open('manageClassStudents', 'PUSH', user.Studio)],
      ['Add student', 'add', 'addStudent'],
      ['T-shirt sizes', 'checkroom', 'classTShirtSizes'],
      ['Costume sizes', 'straighten', 'classCostumeSizes'],
    ),
    panel(
      'Its dances and links',
      ['Manage dances', 'stars', 'staffDanceSelection'],
      ['Links and notes', 'link', 'editClassMisc'],
      ['Playlist', 'queue-music', open('manageClassPlaylist', 'PUSH', theClass.Studio)],
      ['Videos', 'videocam', open('videoLinks', 'PUSH', theClass.Studio)],
    ),
    detail('Instructor', theClass.InstructorsWithUserAccounts.FullName),
    row(
      {},
      column({ flex: 1 }, captioned('Assistant', theClass.Assistant.FullName)),
      icon('edit', { label: 'Link Assistant', onPress: open('linkAssistant') }),
    ),
    linksAndNotes(theClass),
    heading([theClass.Students.counted('student,', 'students,'), ' ', theClass.Dances.counted('dance', 'dances')]),
    classDances(theClass, openAt(1, 'classDancePerformers')),
    danger('Delete class', open('classDelete', 'MODAL'), { type: 'outlined', icon: 'delete' }),
  ],
}));
