import type { Screen } from '../../builders/screen.ts';
import { classDanceAddAll, classDanceRemoveAll } from './class-dance-all.ts';
import classDancePerformers from './class-dance-performers.ts';
import classDelete from './class-delete.ts';
import classDetails from './class-details.ts';
import { classCreate, classEdit } from './class-form.ts';
import { adminAllClasses, staffAllClasses } from './class-lists.ts';
import classOverview from './class-overview.ts';
import classStudents from './class-students.ts';
import classStudentsManage from './class-students-manage.ts';
import classesCalendar from './classes-calendar.ts';
import deleteAllClasses from './delete-all-classes.ts';
import editClassMisc from './edit-class-misc.ts';
import linkInstructor from './link-instructor.ts';
import manageClassDances from './manage-class-dances.ts';
import manageClassStudents from './manage-class-students.ts';
import removeStudentsReminder from './remove-students-reminder.ts';
import staffClassDetails from './staff-class-details.ts';
import staffDanceSelection from './staff-dance-selection.ts';

export default [
  classDanceAddAll,
  classDanceRemoveAll,
  classDancePerformers,
  classDelete,
  classDetails,
  classCreate,
  classEdit,
  adminAllClasses,
  staffAllClasses,
  classOverview,
  classStudents,
  classStudentsManage,
  classesCalendar,
  deleteAllClasses,
  editClassMisc,
  linkInstructor,
  manageClassDances,
  manageClassStudents,
  removeStudentsReminder,
  staffClassDetails,
  staffDanceSelection,
] satisfies readonly Screen[];
