import { open } from '../../../builders/actions.ts';
import { arrowBack } from '../../../builders/bars.ts';
import { captioned, detail, link } from '../../../builders/notes.ts';
import { caption, column, headline, picture, when } from '../../../builders/objects.ts';
import { appBarFor } from '../../../builders/roleBar.ts';
import { screen } from '../../../builders/screen.ts';
import { given } from '../../../builders/sources.ts';
import { attachment } from '../attachment.ts';

const item = given('CalendarItems');

export default screen('calendarItemDetails', () => ({
  top: appBarFor('staff', 'Calendar Item', arrowBack, 'edit', open('editCalendarItem')),
  body: [
    when(item.Picture.hasValue, picture(item.Picture, { width: '100%', aspectRatio: 16 / 9 }, { borderRadius: 10 })),
    headline(item.NameTitle),
    captioned('Start', item.StartDateTime.as('absoluteDatetime')),
    detail('End', item.EndDateTime.as('absoluteDatetime')),
    detail('Misc.', item.Misc),
    link('Link', item.Link),
    when(item.Attachments.address.hasValue, column({}, caption('Attachment'), attachment(item.Attachments))),
  ],
}));
