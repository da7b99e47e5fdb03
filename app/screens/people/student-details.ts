import { open } from '../../builders/actions.ts';
import { appBar } from '../../builders/bars.ts';
import { arrowTo } from '../../builders/finished.ts';
import { panel } from '../../builders/hub.ts';
import { danger } from '../../builders/library.ts';
import { nameOf } from '../../builders/names.ts';
import { subject } from '../../builders/notes.ts';
import { only } from '../../builders/roles.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { studentFacts } from '../../builders/studentFacts.ts';

const student = given('Students');

export default screen('studentDetails', () => ({
  top: appBar('Student Details', arrowTo(open('adminAllStudents'))),
  body: [
    subject(student.Headshot, nameOf(student)),
    only(
      'admins',
      panel(
        'This student',
        ['Edit', 'edit', 'performerEditInfo'],
        ['Guardian', 'contact-phone', 'editGuardianDetails'],
        ['Classes', 'class', 'studentClasses'],
        ['Users', 'people-outline', 'additionalGuardians'],
        ['All dances', 'stars', 'browseAllDances'],
      ),
    ),
    only(
      'assistants',
      panel(
        'In class',
        ['Notes', 'mail-outline', 'studentNotes', { role: 'staff' }],
        ['Attendance', 'history', 'studentAttendanceHistory'],
        ['Reports', 'grading', 'studentReports', { role: 'staff' }],
      ),
    ),
    studentFacts(student),
    only('admins', danger('Delete student', open('performerDelete', 'MODAL'), { type: 'outlined', icon: 'delete' })),
  ],
}));
