import { open } from '../../builders/actions.ts';
import { appBar, close } from '../../builders/bars.ts';
import { searchBox, simpleList } from '../../builders/lists.ts';
import { info } from '../../builders/notes.ts';
import { screen } from '../../builders/screen.ts';
import { given, ownStudio } from '../../builders/sources.ts';
import { danceLine } from '../../builders/subjects.ts';

const student = given('Students');

export default screen('browseAllDances', () => ({
  top: appBar('Browse All Dances', close),
  body: [
    info(['You can add and remove any Dances for\u00a0', student.FirstName, '\u00a0', student.LastName, '. Press "close" to finish.']),
    searchBox(),
    simpleList('Dances', {
      where: dance => [ownStudio(dance)],
      search: dance => [dance.NameOfDance],
      paged: true,
      each: dance => ({ ...danceLine(dance), titleRows: 2, toggle: student.Dances.linked(dance), tap: open('danceView', 'FLOAT_UP') }),
    }),
  ],
}));
