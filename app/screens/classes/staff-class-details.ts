import { type Actions, open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { openListed } from '../../builders/finished.ts';
import { outlined } from '../../builders/library.ts';
import { simpleList } from '../../builders/lists.ts';
import { detail, link } from '../../builders/notes.ts';
import { heading } from '../../builders/objects.ts';
import { except, only } from '../../builders/roles.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { studentLine } from '../../builders/subjects.ts';
import { classDances, classHead, linksAndNotes, schedule, teaching } from './class-parts.ts';

const theClass = given('Classes');
const active = theClass.Students.where(student => [student.InactiveStudent.isFalse]);

/** Rows that open nothing for somebody aren't to look as if they did. */
const students = (called: string, tap?: Actions) =>
  simpleList(active, {
    called,
    by: student => student.LastName,
    paged: true,
    each: student => ({ ...studentLine(student), tap }),
    quiet: true,
    empty: 'No students so far',
  });

export default screen('staffClassDetails', () => ({
  top: appBar('Class', arrowBack),
  body: [
    classHead(theClass, schedule(theClass)),
    teaching,
    detail('Location', theClass.Location),
    detail('Instructor', theClass.NameOfInstructor),
    link('Playlist', theClass.LinkToClassPlaylist),
    linksAndNotes(theClass),
    heading(theClass.Dances.counted('dance', 'dances')),
    classDances(theClass, [only('staff', open('selectDancePerformersByClass')), except('staff', open('danceView', 'FLOAT_UP'))]),
    only('staff', outlined('Manage dances', open('staffDanceSelection'))),
    heading(active.counted('student', 'students')),
    only('staff', students('to open', openListed('studentDetails'))),
    except('staff', students('to read')),
  ],
}));
