import { caption, column, headline, orElse, picture } from './objects.ts';
import type { Pieces } from './pieces.ts';
import type { RecordOf } from './sources.ts';

/** How a student stands in a list. */
export const studentLine = (student: RecordOf<'Students'>) => ({ title: [student.FirstName, ' ', student.LastName], picture: student.Headshot });
export const danceLine = (dance: RecordOf<'Dances'>) => ({ title: dance.NameOfDance, picture: dance.Photo });
/** "Snow sacks (7)" */
export const countedProp = ({ Title, Quantity }: RecordOf<'Props'>) => [Title, '\u00a0(', Quantity.grouped, ')'];

/** Tells at the top of a page which show it is about. */
export const eventHead = (event: RecordOf<'Events'>, ...more: Pieces[]) =>
  column(
    { gap: 8, marginTop: -16, marginHorizontal: -16 },
    picture(orElse(event.CoverPhoto, 'noCover'), { aspectRatio: 16 / 9, width: '100%' }),
    column({ gap: 4, paddingHorizontal: 16, alignItems: 'center' }, headline(event.NameOfEvent), caption(event.StartDateTime.as('absoluteDatetime')), more),
  );
