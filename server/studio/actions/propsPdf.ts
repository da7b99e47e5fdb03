import { action } from '../action.ts';
import { staff } from '../rules/who.ts';
import { describeProp, gap, heading, line, makeDocument, showOrderOf } from './documents.ts';

/** Which things have to be where, dance by dance. Dances that need none are left out. */
export const propsPdf = action('propsPdf', staff, (inputs, desk) => {
  const event = desk.named('Events', inputs.event);
  makeDocument(desk, {
    title: 'Event Props',
    event,
    start: inputs.start,
    url: 'PropsPDFURL',
    date: 'PropsPDFURLDate',
    follower: { key: 'Events', id: event.id },
    content: showOrderOf(desk, event.id).flatMap(({ entry, dance, name }) => {
      const props = dance ? desk.of('Props', 'Dance', dance.id) : [];
      const notes = line('Notes: ', entry.PropNotes);
      if (!props.length && !notes.length) return [];
      const things = props.flatMap(prop => line([describeProp(prop), prop.Comment, prop.AdditionalDetails].filter(Boolean).join('. ')));
      return [heading(`${entry.OrderNumber ?? ''}. ${name}`), ...things, ...notes, gap];
    }),
  });
});
