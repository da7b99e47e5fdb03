import type { State } from './state.ts';
import type { PlainEvent } from './store.ts';

/** Where the objects of a responsive screen stand, as its layout has worked it out. */
export const setScreenPushTree = (screenId: string, tree: unknown) => ({ type: 'SET_PUSH_TREE', screenId, tree });
export const getScreenPushTree = (state: State, screenId: string): unknown => state.pushTreeMap[screenId];

export const pushTreeMap = (state: State['pushTreeMap'] = {}, event: PlainEvent): State['pushTreeMap'] =>
  event.type === 'SET_PUSH_TREE' ? { ...state, [event.screenId]: event.tree } : state;
