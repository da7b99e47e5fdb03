import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { button, outlined } from '../../builders/library.ts';
import { searchBox, simpleList } from '../../builders/lists.ts';
import { info } from '../../builders/notes.ts';
import { centred, row, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';

const theClass = given('Classes');
const dance = given('Dances');
const performers = dance.Students.where(student => [student.Classes.holds(theClass)]).count;

export default screen('classDancePerformers', () => ({
  top: appBar('Performers', arrowBack),
  body: [
    centred(dance.NameOfDance, { fontFamily: '@heading', fontSize: 22, fontWeight: '600' }),
    centred([theClass.NameOfClassGroup, ': ', performers.grouped, ' of ', theClass.Students.count.grouped, ' students perform']),
    when(user.FlowStep.is(1), info(['Tick everybody who performs in ', dance.NameOfDance, '.'])),
    when(user.FlowStep.is(2), info('A longer task of yours is still running. Its changes may show here a little later.')),
    row(
      {},
      button('Add all', open('classDanceAddAll', 'MODAL'), { layout: { flex: 1 } }),
      outlined('Remove all', open('classDanceRemoveAll', 'MODAL'), { layout: { flex: 1 } }),
    ),
    searchBox(),
    simpleList(theClass.Students, {
      search: student => [student.FirstName, student.LastName],
      by: student => student.LastName,
      line: student => ({ title: [student.FirstName, ' ', student.LastName], picture: student.Headshot, toggle: student.Dances.linked(dance) }),
      empty: 'No students so far',
    }),
  ],
}));
