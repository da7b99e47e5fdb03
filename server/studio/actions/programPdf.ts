import { documentAction, gap, heading, line, showOrderOf } from './documents.ts';
import { nameOf } from './names.ts';

/** What the audience reads: who dances what that evening. Others who perform in a dance may be at another show. */
export const programPdf = documentAction('programPdf', {
  title: 'Program',
  url: 'ProgramPDFURL',
  date: 'ProgramPDFURLDate',
  content: (event, desk) => {
    const roster = desk.of('DanceRosterParticipants', 'Event', event, 'LastName');
    return showOrderOf(desk, event).flatMap(({ entry, dance, name }) => {
      // Whoever is listed twice dances once.
      const performers = new Map(roster.filter(({ Dance }) => dance && Dance === dance.id).map(one => [one.Student, nameOf(one)]));
      return [
        heading(name),
        ...line('Choreography: ', dance?.Choreographer),
        ...line([...performers.values()].join(', ')),
        ...(entry.IntermissionAfter ? [gap, heading('Intermission')] : []),
        gap,
      ];
    });
  },
});
