import { back, remove } from '../../../builders/actions.ts';
import { appBar, close } from '../../../builders/bars.ts';
import { createForm, editForm, type FormOptions, required } from '../../../builders/form.ts';
import { divider } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given, user } from '../../../builders/sources.ts';
import { inTwoTaps } from '../../../builders/steps.ts';

const location = given('BackstageLocations');
const fields: FormOptions<'BackstageLocations'>['fields'] = [
  ['BackstageLocation', required],
  ['Comments', { multiline: true, placeholder: 'Enter comments (optional)...' }],
];

export const venueBackstageLocAdd = screen('venueBackstageLocAdd', () => ({
  top: appBar('Add Backstage Location', close),
  body: createForm('BackstageLocations', { fields, hidden: { Venue: given('Venues'), Studio: user.Studio }, submit: ['CREATE NEW BACKSTAGE LOCATION', back] }),
}));
export const venueBackstageLocEdit = screen('venueBackstageLocEdit', () => ({
  top: appBar('Edit Backstage Location', close),
  body: [editForm(location, { fields, submit: ['SAVE CHANGES', back] }), divider, inTwoTaps('Delete Backstage Location', remove(location), back)],
}));
