import { actionRow } from '../../builders/actionRow.ts';
import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { button } from '../../builders/library.ts';
import { list, searchBox } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { info } from '../../builders/notes.ts';
import { divider, label, round } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { studioClasses } from '../../builders/subjects.ts';
import { tick } from '../../builders/switches.ts';

const student = given('Students');

export default screen('studentClasses', () => ({
  top: appBar("Student's Classes", arrowBack),
  body: [
    info(['Please select Classes in which\u00a0', ...nameOf(student), '\u00a0is studying. Don\'t forget to press "Continue" to proceed.']),
    button('Continue', open('studentDancesMismatch')),
    divider,
    label(['Classes (', student.Classes.count.grouped, ')']),
    searchBox(),
    list('Classes', {
      ...studioClasses,
      empty: 'No classes so far',
      each: c =>
        actionRow(open('classDetails', 'FLOAT_UP'), round(c.ClassPicture, 40), c.NameOfClassGroup, [], tick(student.Classes.linked(c), c.NameOfClassGroup)),
    }),
  ],
}));
