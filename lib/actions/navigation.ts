import { changeValue } from '../data/formInputs.ts';
import { type RouteRequest, TARGET_FORGOT_PASSWORD } from '../data/routes.ts';
import { getBindings } from '../data/standpoint.ts';
import { actionTypes, BACK, transitions } from '../definition/action.ts';
import { openLink } from './openLink.ts';
import { addRelatedBindings } from './relatedBindings.ts';
import { type ActionRun, isBegun, type Perform, type Performers, type Values, valuesOf } from './run.ts';

function getRouteParams(explicit: Values | undefined, { createdObjects, getState, services, row }: ActionRun) {
  return { ...valuesOf(explicit), ...addRelatedBindings(createdObjects, getState(), services.getApp()), ...getBindings(row), ...createdObjects };
}

/** Opens a screen, unless the user has gone elsewhere meanwhile. */
function open(route: RouteRequest, { dispatch, getState, route: from }: ActionRun) {
  const before = getState().routes;
  dispatch({ type: 'NAVIGATE', route, from });
  return getState().routes === before ? 'skipped' : 'done';
}

const navigate: Perform<'navigate'> = async ({ options: { target, transition }, values }, run) => {
  if (target === BACK) run.dispatch({ type: 'BACK', from: run.route, isEarned: isBegun(run) });
  else return open({ target, transition, params: getRouteParams(values.params, run) }, run);
  return 'done';
};

const forgotPassword: Perform = async (_, run) => open({ target: TARGET_FORGOT_PASSWORD, transition: transitions.MODAL }, run);

const externalLink: Perform<'externalLink'> = async ({ options, values }, { services }) => {
  const url = values.url?.value;
  if (!url) return 'skipped';
  return (await openLink(String(url), services.device, options.useSystemBrowser)) ? 'done' : 'failed';
};

const setInputValue: Perform<'setInputValue'> = async ({ options: { inputId }, values }, { dispatch, route }) => {
  if (!inputId) return 'skipped';
  dispatch(changeValue(route.key, inputId, values.source?.value));
  return 'done';
};

/** Actions that stay on the device: they open something, or fill an input. */
export const navigation = {
  [actionTypes.NAVIGATE]: navigate,
  [actionTypes.FORGOT_PASSWORD]: forgotPassword,
  [actionTypes.EXTERNAL_LINK]: externalLink,
  [actionTypes.SET_INPUT_VALUE]: setInputValue,
} satisfies Performers;
