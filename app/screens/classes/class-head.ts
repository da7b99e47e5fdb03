import { caption, centred, column, round } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import type { Row } from '../../builders/sources.ts';

/** Tells at the top of a page which class it is about. */
export const classHead = (theClass: Row<'Classes'>, ...more: Pieces[]) =>
  column(
    { alignItems: 'center', gap: 8 },
    round(theClass.ClassPicture, 96),
    centred(theClass.NameOfClassGroup, { fontFamily: '@heading', fontSize: 22, fontWeight: '600' }),
    more,
  );

export const schedule = (theClass: Row<'Classes'>) => caption([theClass.DayOfClass, '\u00a0-\u00a0', theClass.TimeOfClass]);
