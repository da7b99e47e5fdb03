import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { madeDocument } from '../../builders/documents.ts';
import { icon } from '../../builders/library.ts';
import { list, nothing, recordRow } from '../../builders/lists.ts';
import { detail, info } from '../../builders/notes.ts';
import { caption, column, orElse, row, when } from '../../builders/objects.ts';
import { only } from '../../builders/roles.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';
import { countedProp, eventHead } from '../../builders/subjects.ts';
import { entryHeading, forCrew } from './entry-parts.ts';

const event = given('Events');
const props = event.Dances.each.Props;

export default screen('showOrderProps', () => ({
  top: appBar('Props', arrowBack),
  body: [
    eventHead(event, when(props.count.over(0), caption(props.counted('Prop', 'Props')))),
    only('staff', when(user.PreviewAccess.isTrue, info('Please go to Event Set Up to add / remove Dances in the Show Order.'))),
    madeDocument('Open the props list', event.PropsPDFURL),
    madeDocument('Open the master tech sheet', event.MasterTechPDFURL),
    when(event.MasterTechPDFURL.isEmpty, caption('There is no master tech sheet so far')),
    when(props.count.is(0), nothing('The dances of this event need no props')),
    when(props.count.over(0), when(event.ShowOrderEntries.count.is(0), nothing('No dances in the show order so far'))),
    list(event.ShowOrderEntries, {
      by: entry => entry.OrderNumber,
      paged: true,
      polled: true,
      gap: 16,
      each: entry => [
        row(
          {},
          column({ flex: 1 }, forCrew(open('eventPropInfo'), entryHeading(entry))),
          only('crew', icon('edit-note', { label: 'Edit prop notes', onPress: open('showOrderPropNotes') })),
        ),
        detail('Prop notes', [entry.PropNotes]),
        list(entry.Dance.Props, {
          paged: true,
          gap: 0,
          each: prop =>
            forCrew(
              open('eventPropDetailAdd'),
              recordRow(
                orElse(prop.Photo, 'noLogo'),
                countedProp(prop),
                prop.AdditionalDetails,
                when(prop.BackstageLocation.hasValue, caption(['Stage\u00a0', prop.BackstageLocation])),
                // At its end stands how many there are.
                { multiline: true },
              ),
            ),
        }),
        { ...detail('After the dance', [entry.AfterEndTransitionNotes]), layout: { marginTop: 8 } },
      ],
    }),
  ],
}));
