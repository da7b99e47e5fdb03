import { back, open } from '../../builders/actions.ts';
import { appBar, close } from '../../builders/bars.ts';
import { button } from '../../builders/library.ts';
import { simpleList } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { divider, label, picture } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { danceLine } from '../../builders/subjects.ts';

const student = given('Students');

export default screen('setDancesForStudent', () => ({
  top: appBar('Set Dances for Student', close),
  body: [
    picture(student.Headshot, { width: 120, height: 120, alignSelf: 'center' }, { imageResize: 'contain', borderRadius: 60 }),
    label(nameOf(student), { fontSize: 22, fontWeight: '700', textAlignment: 'center' }),
    divider,
    label('Dances\u00a0', { fontWeight: '600' }),
    simpleList(given('Classes').Dances, {
      by: dance => dance.NameOfDance,
      each: dance => ({
        ...danceLine(dance),
        onPicture: open('danceView', 'FLOAT_UP'),
        toggle: dance.Students.linked(student),
      }),
      empty: 'No dances are added to this class.',
    }),
    button('Finish', back),
  ],
}));
