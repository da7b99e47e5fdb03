import { getInputs, getSingleActionDependencies } from '../bindings/actionValues.ts';
import { evaluateCondition } from '../bindings/conditions.ts';
import type { Context } from '../bindings/context.ts';
import { getBindingDataType, holdsSource } from '../bindings/sources.ts';
import { warnOnce } from '../bindings/warnOnce.ts';
import { reportAction } from '../data/analyticsReporter.ts';
import { DEBOUNCE_TIME, emptyUsed, withoutSent } from '../data/formInputs.ts';
import { setCurrentLocation } from '../data/location.ts';
import { type ActionItem, type ActionTrigger, type ActionType, actionTypes } from '../definition/action.ts';
import { sourceTypes } from '../definition/binding.ts';
import { type Outcome, worst } from '../definition/outcome.ts';
import type { ActionContext } from './context.ts';
import { custom } from './custom.ts';
import { deviceActions } from './device.ts';
import { uploadArguments } from './fileUpload.ts';
import { awaitPicked, isReady } from './known.ts';
import { navigation } from './navigation.ts';
import { outsideAPI } from './outsideAPI.ts';
import { type ActionRun, type Perform, type Values, valuesOf } from './run.ts';
import { sessions } from './sessions.ts';
import { records } from './writeRecords.ts';

/** Every type has its own, or this doesn't compile. */
const types: { readonly [type in ActionType]: Perform } = {
  ...records,
  ...navigation,
  ...sessions,
  ...outsideAPI,
  ...deviceActions,
  ...custom,
};

const sleep = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms));

/** Whether running the list opens another screen. */
export const hasLink = ({ actions = [] }: ActionTrigger) => actions.some(({ actionType }) => actionType === actionTypes.NAVIGATE);
/** Whether it does more than that. */
export const hasChange = ({ actions = [] }: ActionTrigger) => actions.some(({ actionType }) => actionType !== actionTypes.NAVIGATE);

/**
 * Runs an action list in order. It never fails its caller: a failure ends the list and is its outcome.
 * Values handed in under an action's id are not resolved again.
 */
export async function executeAction(
  { actions = [] }: { readonly actions?: readonly ActionItem[] },
  context: ActionContext,
  preResolved: { readonly [actionId: string]: Values } = {},
): Promise<Outcome> {
  const run = createRun(context);
  const { services, dispatch, outcomes } = run;
  try {
    if (actions.some(usesDeviceLocation)) await dispatch(setCurrentLocation(services.getBaseURL(), services.getApp().id, false));
    let navigated = false;
    for (const action of actions) {
      const inputs = getInputs(action, run.evaluation);
      await awaitPicked(inputs, run);
      await sleep(inputs.length ? DEBOUNCE_TIME : 0);
      const isNavigation = action.actionType === actionTypes.NAVIGATE;
      if (!(await isReady(action, run))) continue;
      const resolved = resolve(action, run, preResolved[action.id]);
      if (!isWanted(action, resolved.values) || (isNavigation && navigated)) continue;
      navigated ||= isNavigation;
      const { values, inputIds } = (await uploadArguments(action, run)) ? resolve(action, run, preResolved[action.id]) : resolved;

      const perform = types[action.actionType as ActionType] ?? unknown(action.actionType);
      const outcome = await perform({ id: action.id, options: action.options ?? {}, values, inputIds }, run);
      outcomes.push(outcome === 'ended' ? 'failed' : outcome);
      if (outcome === 'ended') break;
      if (outcome !== 'skipped') reportAction(action, context.component, context.screen === true, services);
    }
    dispatch(emptyUsed(context.route, run.usedInputs, withoutSent));
  } catch (error) {
    console.warn('An action failed:', error);
    outcomes.push('failed');
  }
  return worst(outcomes);
}

function createRun(context: ActionContext): ActionRun {
  const { route, row, services, getActionArguments } = context;
  const { dispatch, getState } = services.getStore();
  const { createdObjects = {} } = context;
  const customActionOutputs: ActionRun['customActionOutputs'] = {};
  const storedArguments: ActionRun['storedArguments'] = new Map();
  const evaluation: Context = {
    route,
    row,
    services,
    read: select => select(getState()),
    isAction: true,
    run: {
      getCreatedObject: (datasourceId, tableId) => createdObjects[`${datasourceId}.${tableId}`],
      getCustomActionOutput: (customActionId, key) => key.split('.').reduce<any>((found, name) => found?.[name], customActionOutputs[customActionId]),
      getActionArguments: index => storedArguments.get(index) ?? getActionArguments?.(index),
    },
  };
  return { ...context, dispatch, getState, evaluation, createdObjects, customActionOutputs, storedArguments, outcomes: [], usedInputs: new Map() };
}

function resolve(action: ActionItem, { evaluation }: ActionRun, given?: Values): { readonly values: Values; readonly inputIds: readonly string[] } {
  if (given) return { values: given, inputIds: [] };
  const [values, inputIds] = getSingleActionDependencies(action, evaluation);
  return { values, inputIds };
}

/** Whether the condition of an action holds. */
function isWanted({ options }: ActionItem, values: Values): boolean {
  const condition = options?.conditional;
  if (!condition) return true;
  const { conditional, conditionalComparison, conditionalComparison2, comparatorOptions } = values;
  return evaluateCondition(
    conditional?.value,
    condition.comparator,
    getBindingDataType(condition),
    conditionalComparison?.value,
    conditionalComparison2?.value,
    valuesOf(comparatorOptions),
  );
}

const usesDeviceLocation = ({ options }: ActionItem) => holdsSource(options, sourceTypes.DEVICE_LOCATION);

/** In place of an action that only a newer app knows, or none. */
function unknown(actionType: string): Perform {
  warnOnce(`I don't know how to "${actionType}"`, 'error');
  return async () => 'done';
}
