import { back } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { editForm, required } from '../../builders/form.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { studioLogo } from './studio-logo.ts';

const studio = given('Studios');

export const editStudio = screen('editStudio', () => ({
  top: appBar('Edit Studio', arrowBack),
  body: editForm(studio, {
    // Without a code nobody would get in any more.
    fields: ['Name', 'Owner', 'Address', 'Email', 'CompanyLogo', ['OrganizationCode', { ...required, label: 'Company/Studio Code' }], 'Website'],
    submit: ['UPDATE COMPANY/ORGANIZATION', back],
  }),
}));

export const studioSetup = screen('studioSetup', () => ({
  top: appBar('Studio Setup', arrowBack),
  body: [studioLogo(studio.CompanyLogo), editForm(studio, { fields: [['FormattedPhoneNumber', { label: 'Phone Number' }]], submit: ['SAVE CHANGES', back] })],
}));
