import { back, open, remove } from '../../builders/actions.ts';
import { appBar, close } from '../../builders/bars.ts';
import { createForm, editForm, required } from '../../builders/form.ts';
import { nameOf } from '../../builders/names.ts';
import { when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, user } from '../../builders/sources.ts';
import { convertNumber, guardianFields } from './guardian.ts';

export const performerAdd = screen('performerAdd', () => ({
  top: appBar('1/2: New Student', close),
  body: createForm('Students', {
    fields: [['FirstName', required], ['LastName', required], 'Headshot', 'Notes'],
    hidden: { Studio: user.Studio },
    submit: ['CREATE STUDENT', open('performerAddGuardianDetails')],
  }),
}));

const student = given('Students');

export const performerAddGuardianDetails = screen('performerAddGuardianDetails', () => ({
  // Only a student who isn't finished goes: one with a name may have been here before.
  top: appBar('2/2: Guardian Details', ['arrow-back', when(student.Name.isEmpty, remove(student)), back]),
  body: editForm(student, {
    fields: guardianFields,
    hidden: { Studio: user.Studio, Name: nameOf(student) },
    submit: ['FINISH', convertNumber(student), open('guardianDetailsFollowUp')],
  }),
}));
