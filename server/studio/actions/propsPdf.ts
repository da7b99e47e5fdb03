import { describeProp, documentAction, gap, heading, line, showOrderOf } from './documents.ts';

/** Which things have to be where, dance by dance. Dances that need none are left out. */
export const propsPdf = documentAction('propsPdf', {
  title: 'Event Props',
  url: 'PropsPDFURL',
  date: 'PropsPDFURLDate',
  content: (event, desk) =>
    showOrderOf(desk, event).flatMap(({ entry, dance, name }) => {
      const props = dance ? desk.of('Props', 'Dance', dance.id) : [];
      const notes = line('Notes: ', entry.PropNotes);
      if (!props.length && !notes.length) return [];
      const things = props.flatMap(prop => line([describeProp(prop), prop.Comment, prop.AdditionalDetails].filter(Boolean).join('. ')));
      return [heading(`${entry.OrderNumber ?? ''}. ${name}`), ...things, ...notes, gap];
    }),
});
