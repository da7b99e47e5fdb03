import { adding, back, update } from '../../builders/actions.ts';
import { appBar, close } from '../../builders/bars.ts';
import { createForm, editForm, required } from '../../builders/form.ts';
import { nameOf } from '../../builders/names.ts';
import { screen } from '../../builders/screen.ts';
import { created, given, user } from '../../builders/sources.ts';
import { convertNumber, guardianFields } from './guardian.ts';

const student = given('Students');

export const performerEditInfo = screen('performerEditInfo', () => ({
  top: appBar('Edit Student Info', close),
  body: editForm(student, {
    fields: [['FirstName', required], ['LastName', required], 'Headshot', 'Notes', ['StudentAlert', { label: 'Student Alert ' }], 'InactiveStudent'],
    submit: ['SAVE CHANGES', update(student, { Name: nameOf(student) }), back],
  }),
}));

export const editGuardianDetails = screen('editGuardianDetails', () => ({
  top: appBar('Edit Guardian Details', close),
  body: editForm(student, {
    fields: guardianFields,
    // The save brings the names as they are by then: a colleague may have corrected them.
    submit: ['SAVE CHANGES', update(student, { Name: nameOf(student) }), convertNumber(student), back],
  }),
}));

/** The new student joins the class whose page led here. */
export const addStudent = screen('addStudent', () => ({
  top: appBar('Add Student', close),
  body: createForm('Students', {
    fields: [['FirstName', required], ['LastName', required], 'Headshot', 'Notes', ...guardianFields, 'EnrollInMetaPerformance'],
    hidden: typed => ({ Studio: user.Studio, Name: nameOf(typed) }),
    submit: ['ADD NEW STUDENT', update(created('Students'), { Classes: adding(given('Classes')) }), convertNumber(created('Students')), back],
  }),
}));
