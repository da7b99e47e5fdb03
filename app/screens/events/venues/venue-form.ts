import { back } from '../../../builders/actions.ts';
import { appBar, close } from '../../../builders/bars.ts';
import { createForm, editForm, type FormOptions } from '../../../builders/form.ts';
import type { Piece } from '../../../builders/pieces.ts';
import { screen } from '../../../builders/screen.ts';
import { given, user } from '../../../builders/sources.ts';
import type { ScreenKey } from '../../../registry/screen-keys.ts';

const options = (text: string): FormOptions<'Venues'> => ({
  fields: [
    ['Name', { required: true }],
    ['LocationAddress', { required: true, multiline: true }],
  ],
  hidden: { Studio: user.Studio },
  submit: [text, back],
});
const venueForm = (key: ScreenKey, title: string, form: Piece) => screen(key, () => ({ top: appBar(title, close, undefined, { shadow: false }), body: form }));

export const venueAdd = venueForm('venueAdd', 'Add Venue', createForm('Venues', options('CREATE NEW VENUE')));
export const venueEdit = venueForm('venueEdit', 'Edit Venue', editForm(given('Venues'), options('SAVE CHANGES')));
