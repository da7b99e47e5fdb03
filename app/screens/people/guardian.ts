import { result, run, update } from '../../builders/actions.ts';
import { when } from '../../builders/objects.ts';
import { computed, type RecordOf } from '../../builders/sources.ts';

type Student = RecordOf<'Students'>;

export const guardianFields = [
  'GuardianContactName',
  ['GuardianContactNumber', { placeholder: 'Enter guardian contact number' }],
  'NonUSPhoneNumber',
  'GuardianContactEmail',
  'GuardianPhoto',
] as const;

/** Has the server turn the guardian's number, as it was typed, into digits with the country's code. Outside the US that is typed along. */
export const convertNumber = (student: Student) =>
  (
    [
      ['1', student.NonUSPhoneNumber.isFalse],
      ['-', student.NonUSPhoneNumber.isTrue],
    ] as const
  ).map(([country, applies]) =>
    when(
      applies,
      run('phoneDigits', { country, number: student.GuardianContactNumber }),
      update(student, { GuardianNumberDigits: computed('number', result('phoneDigits', 'Phone Number')) }),
    ),
  );
