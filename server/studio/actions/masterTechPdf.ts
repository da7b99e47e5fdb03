import { action } from '../desk.ts';
import { heading, line, makeDocument } from './documents.ts';

/** All that the people at the lights, the sound and the curtain need, in show order. */
export const masterTechPdf = action('masterTechPdf', (inputs, desk) => {
  const event = desk.named('Events', inputs.event);
  return makeDocument(desk, {
    title: 'Master Tech',
    event,
    url: 'MasterTechPDFURL',
    date: 'MasterTechPDFURLDate',
    follower: { key: 'Events', id: event.id },
    content: () =>
      desk.of('ShowOrderEntries', 'Event', event.id, 'OrderNumber').flatMap(entry => {
        const [dance] = entry.Dance ? [desk.read('Dances', entry.Dance)] : [];
        const props = dance
          ? desk
              .of('Props', 'Dance', dance.id)
              .map(prop => [prop.Quantity, prop.Title, prop.BackstageLocation && `(${prop.BackstageLocation})`].filter(Boolean).join(' '))
          : [];
        return [
          heading(`${entry.OrderNumber ?? ''}. ${entry.DanceName ?? dance?.NameOfDance ?? ''}`),
          ...line('Call time: ', entry.CallTime),
          ...line('Music: ', dance?.MusicTitle1),
          ...line('Light: ', dance?.LightingRequest),
          ...line(dance?.StartsOnStage && 'Starts on stage.'),
          ...line(dance?.EndsOnStage && 'Ends on stage.'),
          ...line('Props: ', props.join(', ')),
          ...line('Notes: ', [entry.Notes, entry.PropNotes, dance?.MiscTechNotes].filter(Boolean).join(' ')),
          ...line('After it: ', entry.AfterEndTransitionNotes),
          ...line(entry.IntermissionAfter && `Intermission. ${entry.IntermissionNotes ?? ''}`),
          { cells: [' '] },
        ];
      }),
  });
});
