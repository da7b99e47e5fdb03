import { caption, column, headline, orElse, picture } from './objects.ts';
import type { Pieces } from './pieces.ts';
import { ownStudio, type RecordOf } from './sources.ts';

/** How a student stands in a list. */
export const studentLine = (student: RecordOf<'Students'>) => ({ title: [student.FirstName, ' ', student.LastName], picture: student.Headshot });
/** Lists of students are ordered by their last names, and searched by all that people call them. */
export const studentsByName = {
  search: (student: RecordOf<'Students'>) => [student.FirstName, student.LastName, student.Name],
  by: (student: RecordOf<'Students'>) => student.LastName,
};
export const danceLine = (dance: RecordOf<'Dances'>) => ({ title: dance.NameOfDance, picture: dance.Photo });
/** Lists of all that the studio has of a kind are ordered by the name, and searched by it. */
export const studioClasses = {
  where: (c: RecordOf<'Classes'>) => [ownStudio(c)],
  search: (c: RecordOf<'Classes'>) => [c.NameOfClassGroup],
  by: (c: RecordOf<'Classes'>) => c.NameOfClassGroup,
  paged: true,
};
export const studioDances = {
  where: (dance: RecordOf<'Dances'>) => [ownStudio(dance)],
  search: (dance: RecordOf<'Dances'>) => [dance.NameOfDance],
  by: (dance: RecordOf<'Dances'>) => dance.NameOfDance,
  paged: true,
};
/** "7. Snowfall": a dance in its place of a show. The show order keeps a name of its own, also when the dance is gone. */
export const entryName = ({ OrderNumber, DanceName }: RecordOf<'ShowOrderEntries'>, name = DanceName) => [OrderNumber.grouped, '.\u00a0', name];
/** "Snow sacks (7)" */
export const countedProp = ({ Title, Quantity }: RecordOf<'Props'>) => [Title, '\u00a0(', Quantity.grouped, ')'];

/** Tells at the top of a page which show it is about. */
export const eventHead = (event: RecordOf<'Events'>, ...more: Pieces[]) =>
  column(
    { gap: 8, marginTop: -16, marginHorizontal: -16 },
    picture(orElse(event.CoverPhoto, 'noCover'), { aspectRatio: 16 / 9, width: '100%' }),
    column({ gap: 4, paddingHorizontal: 16, alignItems: 'center' }, headline(event.NameOfEvent), caption(event.StartDateTime.as('absoluteDatetime')), more),
  );
