import { describeProp, documentAction, gap, heading, line, showOrderOf } from './documents.ts';

/** All that the people at the lights, the sound and the curtain need, in show order. */
export const masterTechPdf = documentAction('masterTechPdf', {
  title: 'Master Tech',
  url: 'MasterTechPDFURL',
  date: 'MasterTechPDFURLDate',
  content: (event, desk) =>
    showOrderOf(desk, event).flatMap(({ entry, dance, name }) => [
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
