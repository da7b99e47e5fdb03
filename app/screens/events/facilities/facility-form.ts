import { back, remove } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { createForm, editForm, type FormOptions } from '../../../builders/form.ts';
import { danger } from '../../../builders/library.ts';
import { label } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given, user } from '../../../builders/sources.ts';

const location = given('FacilityLocations');
const checklist = ['Mirrors', 'Sink', 'PaperTowels', 'Toilet', 'ToiletPaperStocked', 'Floors', 'Trash', 'Barres', 'DoorsDoorHandles', 'Windows'] as const;
type Options = FormOptions<'FacilityLocations'>;
const options = (name: Options['fields'][number], text: string): Options => ({
  fields: [name, 'Location', ...checklist, 'Microwave', 'Misc'],
  hidden: { Studio: user.Studio },
  submit: [text, back],
});

export const createFacility = screen('createFacility', () => ({
  top: appBar('Create Facility Location', arrowBack),
  body: [
    label('When creating a new location, please select which items will need to be addressed at this location.\u00a0'),
    createForm(
      'FacilityLocations',
      options(['FacilityLocationName', { required: true, placeholder: 'Enter facility location Name..' }], 'CREATE FACILITY LOCATION'),
    ),
  ],
}));
export const editFacilityLocation = screen('editFacilityLocation', () => ({
  top: appBar('Edit Facility Location', arrowBack),
  body: [
    editForm(location, options(['FacilityLocationName', { placeholder: 'Enter facility location Name...' }], 'UPDATE FACILITY LOCATION')),
    danger('Delete Facility Location', [remove(location), back]),
  ],
}));
