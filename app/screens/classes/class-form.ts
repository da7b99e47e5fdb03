import { open } from '../../builders/actions.ts';
import { appBar, close } from '../../builders/bars.ts';
import { createForm, editForm, type FormOptions } from '../../builders/form.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';

const options = (etc: string): FormOptions<'Classes'> => ({
  fields: [
    ['NameOfClassGroup', { label: 'Name of Class' }],
    ['DayOfClass', { label: 'Day of Class (Please enter full names)', placeholder: `Enter day of class...Monday, Tuesday, ${etc}` }],
    'TimeOfClass',
    'LengthOfClass',
    'Location',
    'ClassPicture',
    ['ClassSetupComplete', { placeholder: 'Enter is active?...' }],
    'MetaPerformanceClass',
  ],
  hidden: { Studio: user.Studio },
  submit: ['NEXT', open('linkInstructor')],
});

export const classCreate = screen('classCreate', () => ({ top: appBar('Create new Class', close), body: createForm('Classes', options('etc.')) }));
export const classEdit = screen('classEdit', () => ({ top: appBar('Edit Class', close), body: editForm(given('Classes'), options('Etc.')) }));
