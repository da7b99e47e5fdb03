import { type Actions, back, open, update } from '../../builders/actions.ts';
import { appBar, arrowBack, type BarIcon } from '../../builders/bars.ts';
import type { Color } from '../../builders/colors.ts';
import { editForm } from '../../builders/form.ts';
import { outlined } from '../../builders/library.ts';
import { captioned } from '../../builders/notes.ts';
import { divider, orElse, picture } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { screen } from '../../builders/screen.ts';
import { given, type Phrase, user } from '../../builders/sources.ts';
import { eventHead } from '../../builders/subjects.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const event = given('Events');

const datesForm = (text: string, backgroundColor: Color, then: Actions) =>
  editForm(event, {
    fields: [
      ['StartDressTechRehearsalDateTime', { label: 'Rehearsal Day & Start Time', placeholder: 'Select start dress/tech rehearsal date/time...' }],
      'PictureDay',
    ],
    hidden: { Studio: user.Studio, Venue: event.Venue },
    submit: [text, then],
    submitLook: { backgroundColor },
  });

const toHub = open('eventSetupHub');
export const importantDates = screen('importantDates', () => ({
  top: appBar('Important Dates', arrowBack),
  body: [datesForm('FINISH', '@text', toHub), outlined('Add Important dates later', [update(event, { CalendarItem: given('CalendarItems') }), toHub])],
}));
export const editEventImportantDates = screen('editEventImportantDates', () => ({
  top: appBar('Edit Event Important Dates', arrowBack),
  body: datesForm('UPDATE IMPORTANT DATES', '@secondary', back),
}));

const datesView = (key: ScreenKey, title: string, head: Pieces, pictureDay: Phrase, edit?: BarIcon) =>
  screen(key, () => ({
    top: appBar(title, arrowBack, edit),
    body: [head, captioned('Picture Day', pictureDay), divider, captioned('Rehearsal Date', event.StartDressTechRehearsalDateTime.as('absoluteDatetime'))],
  }));
const cover = picture(orElse(event.CoverPhoto, 'noCover'), { height: 210, marginTop: -16, marginHorizontal: -16 });
const { PictureDay } = event;

export const eventImportantDates = datesView('eventImportantDates', 'Important Dates', [eventHead(event), divider], PictureDay.as('dateOnlyAbsolute'), [
  'settings',
  open('editEventImportantDates'),
]);
export const eventImportantDates2 = datesView('eventImportantDates2', 'Event Important Dates', cover, PictureDay.as('dateOnlyUniversal'));
