import { action } from '../action.ts';
import { staff } from '../rules/who.ts';
import { describeProp, gap, heading, line, makeDocument, showOrderOf } from './documents.ts';

/** All that the people at the lights, the sound and the curtain need, in show order. */
export const masterTechPdf = action('masterTechPdf', staff, (inputs, desk) => {
  const event = desk.named('Events', inputs.event);
  makeDocument(desk, {
    title: 'Master Tech',
    event,
    start: inputs.start,
    url: 'MasterTechPDFURL',
    date: 'MasterTechPDFURLDate',
    follower: { key: 'Events', id: event.id },
    content: showOrderOf(desk, event.id).flatMap(({ entry, dance, name }) => [
      heading(`${entry.OrderNumber ?? ''}. ${name}`),
      ...line('Call time: ', entry.CallTime),
      ...line('Music: ', dance?.MusicTitle1),
      ...line('Preparation: ', dance?.StagePrepNotes),
      ...line('Light: ', dance?.LightingRequest),
      ...line(dance?.StartsOnStage && 'Starts on stage.'),
      ...line('On stage at the start: ', dance?.OnStageStart),
      ...line('Line-up stage right: ', dance?.StageRightLineUp),
      ...line('Line-up stage left: ', dance?.StageLeftLineUp),
      ...line(dance?.EndsOnStage && 'Ends on stage.'),
      ...line('Exit: ', dance?.ExitNotes),
      ...line('Props: ', dance && desk.of('Props', 'Dance', dance.id).map(describeProp).join(', ')),
      ...line('Notes: ', [entry.Notes, entry.PropNotes, dance?.MiscTechNotes].filter(Boolean).join(' ')),
      ...line('After it: ', entry.AfterEndTransitionNotes),
      ...line(entry.IntermissionAfter && `Intermission. ${entry.IntermissionNotes ?? ''}`),
      gap,
    ]),
  });
});
