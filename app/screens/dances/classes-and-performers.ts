import { appBar, close } from '../../builders/bars.ts';
import { simpleList } from '../../builders/lists.ts';
import { nameOf } from '../../builders/names.ts';
import { info } from '../../builders/notes.ts';
import { label } from '../../builders/objects.ts';
import type { Piece } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { given, type Phrase } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const dance = given('Dances');
/** To look at: changes are made in the classes. */
const related = (key: ScreenKey, title: string, count: Phrase, change: string, list: Piece) =>
  screen(key, () => ({
    top: appBar(title, close),
    body: [label(count, { fontSize: 18, fontWeight: '700' }), info(`Please go to Classes section to add / remove ${change}.`), list],
  }));

export const dancePerformers = related(
  'dancePerformers',
  "Dance's Performers",
  ['Total\u00a0', dance.Students.counted('Performer', 'Performers'), '\u00a0in\u00a0', dance.NameOfDance, '\u00a0'],
  'Performers to this Dance',
  simpleList(dance.Students, {
    by: student => student.FirstName,
    finds: 'Search...',
    each: student => ({ title: nameOf(student), picture: student.Headshot }),
    empty: '\n\nNo Performers are added to this Dance',
  }),
);
export const danceClasses = related(
  'danceClasses',
  "Dance's Classes",
  [dance.NameOfDance, '\u00a0is added to\u00a0', dance.Classes.counted('Class', 'Classes')],
  'this Dance to Studio Classes',
  simpleList(dance.Classes, {
    paged: true,
    finds: 'Search...',
    each: c => ({ title: c.NameOfClassGroup, picture: c.ClassPicture }),
    empty: '\n\nThis Dance is not added to any Class',
  }),
);
