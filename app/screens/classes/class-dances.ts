import type { Actions } from '../../builders/actions.ts';
import { simpleList } from '../../builders/lists.ts';
import type { Row } from '../../builders/sources.ts';

export const classDances = (theClass: Row<'Classes'>, tap?: Actions) =>
  simpleList(theClass.Dances, {
    by: dance => dance.NameOfDance,
    line: dance => ({ title: dance.NameOfDance, picture: dance.Photo, tap }),
    empty: 'No dances so far',
  });
