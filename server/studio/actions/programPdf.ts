import { action } from '../desk.ts';
import { heading, line, makeDocument } from './documents.ts';

/** What the audience reads. */
export const programPdf = action('programPdf', (inputs, desk) => {
  const event = desk.named('Events', inputs.event);
  return makeDocument(desk, {
    title: 'Program',
    event,
    url: 'ProgramPDFURL',
    date: 'ProgramPDFURLDate',
    follower: { key: 'Users', id: desk.named('Users', inputs.user).id },
    content: () =>
      desk.of('ShowOrderEntries', 'Event', event.id, 'OrderNumber').flatMap(entry => {
        const [dance] = entry.Dance ? [desk.read('Dances', entry.Dance)] : [];
        const performers = dance
          ? desk.of('Students', 'Dances', dance.id, 'LastName').map(student => `${student.FirstName ?? ''} ${student.LastName ?? ''}`.trim())
          : [];
        return [
          heading(entry.DanceName ?? dance?.NameOfDance ?? ''),
          ...line('Choreography: ', dance?.Choreographer),
          ...line(performers.join(', ')),
          ...(entry.IntermissionAfter ? [{ cells: [' '] }, heading('Intermission')] : []),
          { cells: [' '] },
        ];
      }),
  });
});
