import { documentAction, showOrderOf } from './documents.ts';
import { inOrder, nameOf } from './names.ts';

/** What the audience reads: who dances what that evening. Others who perform in a dance may be at another show. */
export const programPdf = documentAction('programPdf', {
  title: 'Program',
  url: 'ProgramPDFURL',
  date: 'ProgramPDFURLDate',
  size: 14,
  content: (event, desk) => {
    const roster = Map.groupBy(inOrder(desk.of('DanceRosterParticipants', 'Event', event)), ({ Dance }) => Dance);
    return showOrderOf(desk, event).flatMap(({ entry, dance, name }) => {
      // Whoever is listed twice dances once. Of those who were deleted only the roster knows who they are.
      const performers = new Map((roster.get(dance?.id) ?? []).map(one => [one.Student ?? one, nameOf(one)]));
      const cast = [...performers.values()].map(performer => performer.replaceAll(' ', '\u00a0')).join(', ');
      return [
        { heading: name, text: [dance?.Choreographer && `Choreography: ${dance.Choreographer}`, cast].filter(Boolean).join('\n') },
        ...(entry.IntermissionAfter ? [{ heading: 'Intermission' }] : []),
      ];
    });
  },
});
