import { appBar, arrowBack } from '../../builders/bars.ts';
import { madeDocument } from '../../builders/documents.ts';
import { list, searchBox } from '../../builders/lists.ts';
import { nameOf, namesOf } from '../../builders/names.ts';
import { captioned } from '../../builders/notes.ts';
import { heading, label } from '../../builders/objects.ts';
import type { Piece, Pieces } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { given, List, type Phrase, type RecordOf } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';
import { totals, wearer } from './size-parts.ts';

const [theClass, event] = [given('Classes'), given('Events')];

interface Subject {
  readonly title: Phrase;
  readonly heading: Phrase;
  readonly students: List<'Students'>;
  /** Of everybody who is listed. */
  readonly sizes: RecordOf<'TShirtSizes'>;
  readonly document?: Pieces;
  readonly count: Piece;
  readonly people: Piece;
}
/** Who needs which size, and how many of each to order. */
const shirts = (key: ScreenKey, { title, heading: text, students, sizes, document = [], count, people }: Subject) =>
  screen(key, () => ({
    top: appBar(title, arrowBack),
    body: [
      heading(text),
      totals(new List('TShirtSizes', sizes.source), size => students.where(student => [student.TShirtSize.is(size)]).count),
      document,
      count,
      searchBox(),
      people,
    ],
  }));
const person = (name: Phrase, student: RecordOf<'Students'>) => wearer(name, student, captioned('T-Shirt Size', student.TShirtSize.Name));

export const tShirtSizes = [
  shirts('classTShirtSizes', {
    title: theClass.NameOfClassGroup,
    heading: 'T- Shirt Totals\u00a0for Class\u00a0',
    students: theClass.Students,
    sizes: theClass.Students.each.TShirtSize,
    count: label(['Students (', theClass.Students.count.grouped, ')']),
    people: list(theClass.Students, {
      search: student => [student.Name],
      by: student => student.LastName,
      gap: 0,
      empty: 'No students so far',
      each: student => person(nameOf(student), student),
    }),
  }),
  shirts('tShirtsByEvent', {
    title: 'T-Shirts by Event',
    heading: ['T- Shirt Totals for\u00a0', event.NameOfEvent],
    students: event.Students,
    sizes: event.EventPerformers.each.Student.TShirtSize,
    document: madeDocument('Open the T-shirt list', event.TShirtSizesPDFURL),
    count: label(['Performers (', event.EventPerformers.count.grouped, ')'], { fontSize: 18, fontWeight: '700' }),
    people: list(event.EventPerformers, {
      search: namesOf,
      by: performer => performer.LastName,
      paged: true,
      gap: 0,
      empty: 'No performers so far',
      each: performer => person(nameOf(performer), performer.Student),
    }),
  }),
];
