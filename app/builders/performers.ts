import type { ScreenKey } from '../registry/screen-keys.ts';
import { appBar, arrowBack } from './bars.ts';
import { searchBox, simpleList } from './lists.ts';
import { subject } from './notes.ts';
import { centred, orElse, sideBySide } from './objects.ts';
import type { Piece, Pieces } from './pieces.ts';
import { screen } from './screen.ts';
import { given } from './sources.ts';
import { studentLine, studentsByName } from './subjects.ts';

const [theClass, dance] = [given('Classes'), given('Dances')];
const performers = dance.Students.where(student => [student.Classes.holds(theClass)]);

/** Who of a class performs in a dance: whoever is ticked does, from that moment on. */
export const performersOfClass = (key: ScreenKey, text: Pieces, ...buttons: readonly Piece[]) =>
  screen(key, () => ({
    top: appBar('Performers', arrowBack),
    body: [
      subject(
        orElse(dance.Photo, 'noDancePhoto'),
        dance.NameOfDance,
        centred(theClass.NameOfClassGroup),
        centred([performers.counted('of', 'of'), ' ', theClass.Students.counted('student performs', 'students perform')]),
      ),
      text,
      sideBySide(...buttons),
      searchBox(),
      simpleList(theClass.Students, {
        ...studentsByName,
        each: student => ({ ...studentLine(student), toggle: student.Dances.linked(dance) }),
        empty: 'No students so far',
      }),
    ],
  }));
