import type { Screen } from '../../builders/screen.ts';
import { orgCodeDoesNotMatch, orgInactive, userIsPortalUser, userNotApproved } from './account-state.ts';
import adminHome from './admin-home.ts';
import clientSignup from './client-signup.ts';
import companyCodeCheck from './company-code-check.ts';
import companyStudio from './company-studio.ts';
import completeProfile from './complete-profile.ts';
import faq from './faq.ts';
import goodbye from './goodbye.ts';
import homeRouting from './home-routing.ts';
import hqHome from './hq-home.ts';
import linkPerformer from './link-performer.ts';
import login from './login.ts';
import myPhoneNumber from './my-phone-number.ts';
import { newSeasonDirections, newSeasonSetup } from './new-season.ts';
import profileDeleteAccount from './profile-delete-account.ts';
import profileEdit from './profile-edit.ts';
import profilePassword from './profile-password.ts';
import { refresher, refresherScreen } from './refreshers.ts';
import staffMenu from './staff-menu.ts';
import studioBanner from './studio-banner.ts';
import welcome from './welcome.ts';

export default [
  orgCodeDoesNotMatch,
  orgInactive,
  userIsPortalUser,
  userNotApproved,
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
] satisfies readonly Screen[];
