import { type ActionItem, type ActionTrigger, actionTypes as types } from '../definition/action.ts';

const dataActions: ReadonlySet<string> = new Set([
  types.CREATE_OBJECT,
  types.UPDATE_OBJECT,
  types.DELETE_OBJECT,
  types.CREATE_ASSOCIATION,
  types.DELETE_ASSOCIATION,
  types.AUTHENTICATE,
  types.LOGOUT,
  types.SIGNUP,
  types.SET_INPUT_VALUE,
  types.CUSTOM,
]);

/** Whether the action may change what a screen shows. */
const isDataAction = ({ actionType }: ActionItem) => dataActions.has(actionType);
export const hasDataAction = ({ actions = [] }: ActionTrigger) => actions.some(isDataAction);
