import { back } from '../../../builders/actions.ts';
import { appBar, close, lightBar } from '../../../builders/bars.ts';
import { createForm, editForm, type FormOptions } from '../../../builders/form.ts';
import type { Piece } from '../../../builders/pieces.ts';
import { screen } from '../../../builders/screen.ts';
import { given, user } from '../../../builders/sources.ts';
import type { ScreenKey } from '../../../registry/screen-keys.ts';

const options = (text: string): FormOptions<'VolunteerInstructions'> => ({
  fields: [
    ['Instructions1', { required: true, multiline: true }],
    ['Instructions2', { multiline: true }],
    ['MeetingDateTime', { placeholder: 'Select meeting date & time...' }],
    'Attachments',
  ],
  submit: [text, back],
});
const form = (key: ScreenKey, title: string, body: Piece) => screen(key, () => ({ top: appBar(title, close, undefined, lightBar), body }));

export const instructionForms = [
  form(
    'addInstruction',
    'Add Instruction',
    createForm('VolunteerInstructions', { ...options('ADD INSTRUCTION'), hidden: { Studio: user.Studio, Event: given('Events') } }),
  ),
  form('eventVolunteerInstructionEdit', 'Edit Instruction', editForm(given('VolunteerInstructions'), options('SAVE CHANGES'))),
];
