import { countedProp, documentAction, showOrderOf, sideOf } from './documents.ts';

/** All that the people at the lights, the sound and the curtain need, in show order. */
export const masterTechPdf = documentAction('masterTechPdf', {
  title: 'Master Tech',
  url: 'MasterTechPDFURL',
  date: 'MasterTechPDFURLDate',
  content: (event, desk) =>
    showOrderOf(desk, event).flatMap(({ entry, dance, heading }) => {
      const props = dance ? desk.of('Props', 'Dance', dance.id) : [];
      return [
        {
          heading,
          notes: [
            ['Call time', entry.CallTime],
            ['Music', dance?.MusicTitle1],
            ['Preparation', dance?.StagePrepNotes],
            ['Light', dance?.LightingRequest],
            ['Start', dance?.StartsOnStage && 'On stage'],
            ['On stage', dance?.OnStageStart],
            ['Stage right', dance?.StageRightLineUp],
            ['Stage left', dance?.StageLeftLineUp],
            ['End', dance?.EndsOnStage && 'On stage'],
            ['Exit', dance?.ExitNotes],
            ['Props', props.map(prop => [sideOf(prop), countedProp(prop)].filter(Boolean).join(': ')).join('\n')],
            ['Prop notes', entry.PropNotes],
            ['Notes', entry.Notes],
            ['Tech notes', dance?.MiscTechNotes],
            ['Afterwards', entry.AfterEndTransitionNotes],
          ],
        },
        ...(entry.IntermissionAfter ? [{ heading: 'Intermission', text: entry.IntermissionNotes }] : []),
      ];
    }),
});
