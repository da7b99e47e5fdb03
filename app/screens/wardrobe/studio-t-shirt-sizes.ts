import { open } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { simpleList } from '../../builders/lists.ts';
import { subject } from '../../builders/notes.ts';
import { orElse, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { user } from '../../builders/sources.ts';
import { either } from '../../builders/switches.ts';
import { totals } from './size-parts.ts';

const { Studio, TShirtViewSwitch: byEvents } = user;

export default screen('studioTShirtSizes', () => ({
  top: appBar('T-Shirt Sizes', arrowBack),
  body: [
    subject(orElse(Studio.CompanyLogo, 'noLogo'), 'All students'),
    totals('TShirtSizes', size => size.Students.count, { paged: true }),
    either('Classes', byEvents, 'Events'),
    when(
      byEvents.isFalse,
      simpleList(Studio.Classes, {
        by: c => c.NameOfClassGroup,
        paged: true,
        each: c => ({
          title: c.NameOfClassGroup,
          text: [c.DayOfClass, ' ', c.TimeOfClass],
          picture: orElse(c.ClassPicture, 'noLogo'),
          tap: open('classTShirtSizes'),
        }),
        empty: 'No classes so far',
      }),
    ),
    when(
      byEvents.isTrue,
      simpleList(Studio.Events, {
        by: event => event.StartDateTime,
        newestFirst: true,
        paged: true,
        each: event => ({
          title: event.NameOfEvent,
          text: event.StartDateTime.as('absoluteDate'),
          picture: orElse(event.CoverPhoto, 'noCover'),
          tap: open('tShirtsByEvent'),
        }),
        empty: 'No events so far',
      }),
    ),
  ],
}));
