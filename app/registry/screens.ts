import type { ScreenDefinition } from '../../lib/definition/screen.ts';
import type { Screen } from '../builders/screen.ts';
import { classDanceAddAll, classDanceRemoveAll } from '../screens/classes/class-dance-all.ts';
import classDancePerformers from '../screens/classes/class-dance-performers.ts';
import classDelete from '../screens/classes/class-delete.ts';
import classDetails from '../screens/classes/class-details.ts';
import { classCreate, classEdit } from '../screens/classes/class-form.ts';
import { adminAllClasses, staffAllClasses } from '../screens/classes/class-lists.ts';
import classOverview from '../screens/classes/class-overview.ts';
import classStudents from '../screens/classes/class-students.ts';
import classStudentsManage from '../screens/classes/class-students-manage.ts';
import classesCalendar from '../screens/classes/classes-calendar.ts';
import deleteAllClasses from '../screens/classes/delete-all-classes.ts';
import editClassMisc from '../screens/classes/edit-class-misc.ts';
import linkInstructor from '../screens/classes/link-instructor.ts';
import manageClassDances from '../screens/classes/manage-class-dances.ts';
import manageClassStudents from '../screens/classes/manage-class-students.ts';
import removeStudentsReminder from '../screens/classes/remove-students-reminder.ts';
import staffClassDetails from '../screens/classes/staff-class-details.ts';
import staffDanceSelection from '../screens/classes/staff-dance-selection.ts';
import { orgCodeDoesNotMatch, orgInactive, userIsPortalUser, userNotApproved } from '../screens/entry/account-state.ts';
import adminHome from '../screens/entry/admin-home.ts';
import clientSignup from '../screens/entry/client-signup.ts';
import companyCodeCheck from '../screens/entry/company-code-check.ts';
import companyStudio from '../screens/entry/company-studio.ts';
import completeProfile from '../screens/entry/complete-profile.ts';
import faq from '../screens/entry/faq.ts';
import goodbye from '../screens/entry/goodbye.ts';
import homeRouting from '../screens/entry/home-routing.ts';
import hqHome from '../screens/entry/hq-home.ts';
import linkPerformer from '../screens/entry/link-performer.ts';
import login from '../screens/entry/login.ts';
import myPhoneNumber from '../screens/entry/my-phone-number.ts';
import { newSeasonDirections, newSeasonSetup } from '../screens/entry/new-season.ts';
import profileDeleteAccount from '../screens/entry/profile-delete-account.ts';
import profileEdit from '../screens/entry/profile-edit.ts';
import profilePassword from '../screens/entry/profile-password.ts';
import { refresher, refresherScreen } from '../screens/entry/refreshers.ts';
import staffMenu from '../screens/entry/staff-menu.ts';
import studioBanner from '../screens/entry/studio-banner.ts';
import welcome from '../screens/entry/welcome.ts';
import { screens } from './screen-keys.ts';

/** A new screen joins the app here. */
const built: readonly Screen[] = [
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
  classStudentsManage,
  classStudents,
  classesCalendar,
  deleteAllClasses,
  editClassMisc,
  linkInstructor,
  manageClassDances,
  manageClassStudents,
  removeStudentsReminder,
  staffClassDetails,
  staffDanceSelection,
  orgInactive,
  orgCodeDoesNotMatch,
  userNotApproved,
  userIsPortalUser,
  adminHome,
  clientSignup,
  companyCodeCheck,
  companyStudio,
  completeProfile,
  faq,
  goodbye,
  homeRouting,
  hqHome,
  linkPerformer,
  login,
  myPhoneNumber,
  newSeasonDirections,
  newSeasonSetup,
  profileDeleteAccount,
  profileEdit,
  profilePassword,
  refresher,
  refresherScreen,
  staffMenu,
  studioBanner,
  welcome,
];
const keys = new Set(built.map(({ key }) => key));

/** The screens that are there, by id. Each is put together when it is first asked for. */
export const components: { readonly [id: string]: ScreenDefinition } = Object.defineProperties(
  {},
  Object.fromEntries(
    built.map(({ key, build }) => {
      let made: ScreenDefinition | undefined;
      return [screens[key][0], { enumerable: true, get: () => (made ??= build(key => keys.has(key))) }];
    }),
  ),
);
