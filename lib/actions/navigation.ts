import { changeValue } from '../data/formInputs.ts';
import { getBindings } from '../data/place.ts';
import { TARGET_FORGOT_PASSWORD } from '../data/routes.ts';
import { actionTypes, BACK, transitions } from '../definition/action.ts';
import { openLink } from './openLink.ts';
import { addRelatedBindings } from './relatedBindings.ts';
import { type ActionRun, type Perform, type Values, valuesOf } from './run.ts';

function getRouteParams(explicit: Values | undefined, { createdObjects, getState, services, row }: ActionRun) {
  return { ...valuesOf(explicit), ...addRelatedBindings(createdObjects, getState(), services.getApp()), ...getBindings(row), ...createdObjects };
}

const navigate: Perform = async ({ options: { target, transition }, values }, run) => {
  if (target === BACK) run.dispatch({ type: 'BACK', key: run.route.key });
  else run.dispatch({ type: 'NAVIGATE', route: { target, transition, params: getRouteParams(values.params, run) } });
  return 'done';
};

const forgotPassword: Perform = async (_, { dispatch }) => {
  dispatch({ type: 'NAVIGATE', route: { target: TARGET_FORGOT_PASSWORD, transition: transitions.MODAL } });
  return 'done';
};

const externalLink: Perform = async ({ options, values }, { services }) => {
  const url = values.url?.value;
  if (!url) return 'skipped';
  return (await openLink(String(url), services.device, options.useSystemBrowser)) ? 'done' : 'failed';
};

const setInputValue: Perform = async ({ options: { inputId }, values }, { dispatch, route }) => {
  if (!inputId) return 'skipped';
  dispatch(changeValue(route.key, inputId, values.source?.value));
  return 'done';
};

/** Actions that stay on the device: they open something, or fill an input. */
export const navigation: { readonly [actionType: string]: Perform } = {
  [actionTypes.NAVIGATE]: navigate,
  [actionTypes.FORGOT_PASSWORD]: forgotPassword,
  [actionTypes.EXTERNAL_LINK]: externalLink,
  [actionTypes.SET_INPUT_VALUE]: setInputValue,
};
