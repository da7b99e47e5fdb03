import type { Screen } from '../../builders/screen.ts';
import adminAllStudents from './admin-all-students.ts';
import adminAndStaffAccounts from './admin-and-staff-accounts.ts';
import admitting from './admitting.ts';
import classStudentRemove from './class-student-remove.ts';
import clientAndStudentAccounts from './client-and-student-accounts.ts';
import company from './company.ts';
import deleteUser from './delete-user.ts';
import guardianDetailsFollowUp from './guardian-details-follow-up.ts';
import { importStatuses } from './import-status.ts';
import inactiveStudents from './inactive-students.ts';
import linkAssistant from './link-assistant.ts';
import { performerAdd, performerAddGuardianDetails } from './performer-add.ts';
import performerDelete from './performer-delete.ts';
import setDancesForStudent from './set-dances-for-student.ts';
import studentClasses from './student-classes.ts';
import studentDancesMismatch from './student-dances-mismatch.ts';
import studentDetails from './student-details.ts';
import { addStudent, editGuardianDetails, performerEditInfo } from './student-forms.ts';
import studentList from './student-list.ts';
import { additionalGuardians, studentUsers } from './student-users.ts';
import { editStudio, studioSetup } from './studio-forms.ts';
import studioRecheck from './studio-recheck.ts';
import unassignedAccounts from './unassigned-accounts.ts';
import { userAccount, userNameCard } from './user-card.ts';
import { assignToPerformer, assistant } from './user-questions.ts';
import usersHub from './users-hub.ts';

export default [
  // Accounts
  studioRecheck,
  admitting,
  userNameCard,
  usersHub,
  adminAndStaffAccounts,
  clientAndStudentAccounts,
  unassignedAccounts,
  userAccount,
  deleteUser,
  assistant,
  assignToPerformer,
  studentList,
  linkAssistant,
  // The studio
  company,
  editStudio,
  studioSetup,
  ...importStatuses,
  // Students
  adminAllStudents,
  inactiveStudents,
  performerAdd,
  performerAddGuardianDetails,
  guardianDetailsFollowUp,
  addStudent,
  studentDetails,
  performerEditInfo,
  editGuardianDetails,
  performerDelete,
  additionalGuardians,
  studentUsers,
  studentClasses,
  studentDancesMismatch,
  setDancesForStudent,
  classStudentRemove,
] satisfies readonly Screen[];
