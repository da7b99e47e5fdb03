import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { button, outlined } from '../../builders/library.ts';
import { searchBox, simpleList } from '../../builders/lists.ts';
import { info } from '../../builders/notes.ts';
import { centred, column, headline, sideBySide, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';
import { studentLine } from './class-parts.ts';

const theClass = given('Classes');
const dance = given('Dances');
const performers = dance.Students.where(student => [student.Classes.holds(theClass)]);

export default screen('classDancePerformers', () => ({
  top: appBar('Performers', arrowBack),
  body: [
    column(
      { gap: 8 },
      headline(dance.NameOfDance),
      centred(theClass.NameOfClassGroup),
      centred([performers.counted('of', 'of'), ' ', theClass.Students.counted('student performs', 'students perform')]),
    ),
    when(user.FlowStep.is(1), info(['Tick everybody who performs in ', dance.NameOfDance, '.'])),
    when(user.FlowStep.is(2), info('A longer task of yours is still running. Its changes may show here a little later.')),
    sideBySide(button('Add all', open('classDanceAddAll', 'MODAL')), outlined('Remove all', open('classDanceRemoveAll', 'MODAL'))),
    searchBox(),
    simpleList(theClass.Students, {
      search: student => [student.FirstName, student.LastName],
      by: student => student.LastName,
      line: student => ({ ...studentLine(student), toggle: student.Dances.linked(dance) }),
      empty: 'No students so far',
    }),
  ],
}));
