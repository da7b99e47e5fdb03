import { action } from '../action.ts';
import { staff } from '../rules/who.ts';
import { gap, heading, line, makeDocument, nameOf, showOrderOf } from './documents.ts';

/** What the audience reads: who dances what that evening. Others who perform in a dance may be at another show. */
export const programPdf = action('programPdf', staff, (inputs, desk) => {
  const event = desk.named('Events', inputs.event);
  const roster = desk.of('DanceRosterParticipants', 'Event', event.id, 'LastName');
  makeDocument(desk, {
    title: 'Program',
    event,
    start: inputs.start,
    url: 'ProgramPDFURL',
    date: 'ProgramPDFURLDate',
    follower: { key: 'Users', id: desk.named('Users', inputs.user).id },
    content: showOrderOf(desk, event.id).flatMap(({ entry, dance, name }) => {
      // Whoever is listed twice dances once.
      const performers = new Map(roster.filter(({ Dance }) => dance && Dance === dance.id).map(one => [one.Student, nameOf(one)]));
      return [
        heading(name),
        ...line('Choreography: ', dance?.Choreographer),
        ...line([...performers.values()].join(', ')),
        ...(entry.IntermissionAfter ? [gap, heading('Intermission')] : []),
        gap,
      ];
    }),
  });
});
