import { authenticate, authenticateExternal, getKeptToken, logout, unsafeGetToken } from '../data/authSlice.ts';
import { isSilence, type RequestError, statusOf } from '../data/http.ts';
import { messageOf, removeToast } from '../data/toasts.ts';
import { actionTypes, authTypes } from '../definition/action.ts';
import { caughtUp } from './ask.ts';
import { registerDevice, unregisterDevice } from './deviceNotifications.ts';
import { type ActionRun, collectInputs, inputsOf, type Perform, type Performance, type Performers, valuesOf } from './run.ts';
import { executeCreate } from './writeRecords.ts';

const unreachable = ['Action Cannot Be Completed', 'Please check your connection and try again.'] as const;

const signIn: Perform<'authenticate'> = async ({ options, values, inputIds }, run) => {
  const { datasourceId, authType, errorMessage } = options;
  const { dispatch, services } = run;
  const name = authType === authTypes.USERNAME ? 'username' : 'email';
  collectInputs(run, [...inputIds, values.email?.inputId, values.username?.inputId, values.password?.inputId]);
  try {
    await dispatch(authenticate(services.getBaseURL(), datasourceId, { [name]: values[name]?.value, password: values.password?.value }));
  } catch (error) {
    const told = errorMessage || messageOf(error);
    const field = authType === authTypes.EMAIL ? 'Email' : 'Username';
    if (told) services.device.alert(told);
    else if (isSilence(error)) services.device.alert(...unreachable);
    else services.device.alert(`Invalid ${field} or Password`, 'Please double-check the information you provided and try again.');
    throw error;
  }
  register(run, datasourceId);
  return 'done';
};

/** Makes an account and signs in. Later actions of the list don't count the account as a record that the list has created. */
async function executeSignup(action: Performance, run: ActionRun): Promise<void> {
  const { options, values } = action;
  const { dispatch, services } = run;
  const { alert } = services.device;
  try {
    await executeCreate({ ...action, options: { ...options, tableId: 'users' } }, run);
  } catch (error) {
    const told = statusOf(error) === 409 ? options.errorMessage || 'User email already exists' : messageOf(error);
    // The alert says it, so the toast of a failed creation would only repeat it.
    dispatch(removeToast());
    if (!told && isSilence(error)) alert(...unreachable);
    else alert(told || 'Action Cannot Be Completed');
    throw error;
  }
  try {
    await dispatch(authenticate(services.getBaseURL(), options.datasourceId, valuesOf(values.fields)));
  } catch (error) {
    alert('Your account has been created', 'You could not be signed in yet. Please sign in with your new account.');
    throw error;
  }
  register(run, options.datasourceId);
}

const signUp: Perform<'signup'> = async (action, run) => {
  collectInputs(run, inputsOf(action));
  await executeSignup(action, run);
  return 'done';
};

const signOut: Perform = async (_, { dispatch, services }) => {
  // Nothing is sent in the name of somebody who has left.
  if (!(await dispatch(caughtUp)))
    services.device.alert('Some changes have not been sent', 'They are kept on this device, and will be sent when you sign in here again.');
  const datasourceIds = Object.keys(services.getDatasources());
  const token = unsafeGetToken(undefined, services.getApp());
  // Where nobody is signed in, the pushes of this browser may be those of another tab.
  const isElsewhere = !token && (await Promise.all(datasourceIds.map(id => getKeptToken(id, services.device)))).some(Boolean);
  if (!isElsewhere) unregisterDevice(services, token).catch(error => console.warn('NOTIFICATIONS REGISTRATION ERROR:', error));
  dispatch(logout(datasourceIds));
  return 'done';
};

const external =
  (kind: 'login' | 'signup'): Perform =>
  async ({ options: { customActionId }, values: { customActionId: _, ...sources } }, run) => {
    const { dispatch, services } = run;
    const app = services.getApp();
    const [datasourceId = ''] = Object.keys(services.getDatasources());
    const { authToken, id } = app.externalUsers?.[kind] ?? {};
    try {
      await dispatch(
        authenticateExternal(services.getBaseURL(), datasourceId, {
          inputs: valuesOf(sources),
          tokenConfig: { authToken: authToken?.formattedKey, id: id?.formattedKey },
          customActionId,
          appId: app.id,
        }),
      );
    } catch (error) {
      console.error('AUTHENTICATE EXTERNAL ERROR! ', error);
      const { data } = (error as RequestError).response ?? {};
      services.device.alert(data?.data?.message ?? data?.message ?? (kind === 'login' ? 'Login Failed' : 'Signup Failed'));
      return 'ended';
    }
    register(run, datasourceId, 'EXTERNAL USERS - NOTIFICATIONS REGISTRATION ERROR:');
    return 'done';
  };

/** From now on this device gets the pushes of the user who is signed in. The action list doesn't wait for that. */
const register = ({ services }: ActionRun, datasourceId: string, line = 'NOTIFICATIONS REGISTRATION ERROR:') =>
  void registerDevice(services, unsafeGetToken(datasourceId)).catch(error => console.warn(line, error));

/** Actions that begin or end a session. */
export const sessions = {
  [actionTypes.AUTHENTICATE]: signIn,
  [actionTypes.SIGNUP]: signUp,
  [actionTypes.LOGOUT]: signOut,
  [actionTypes.AUTHENTICATE_EXTERNAL]: external('login'),
  [actionTypes.SIGNUP_EXTERNAL]: external('signup'),
} satisfies Performers;
