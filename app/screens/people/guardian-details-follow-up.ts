import { open } from '../../builders/actions.ts';
import { appBar } from '../../builders/bars.ts';
import { button, outlined } from '../../builders/library.ts';
import { nameOf } from '../../builders/names.ts';
import { subject } from '../../builders/notes.ts';
import { centred } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';

const student = given('Students');

export default screen('guardianDetailsFollowUp', () => ({
  top: appBar('Student Added'),
  body: [
    subject(student.Headshot, nameOf(student), centred('is a student now. Which classes will it be?')),
    button("Student's Classes", open('studentClasses')),
    outlined('All Students', open('adminAllStudents')),
  ],
}));
