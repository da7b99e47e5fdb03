import { BackHandler } from 'react-native';
import { isForced, type Route, standing } from '../data/routes.ts';
import type { Services } from '../data/services.ts';
import { actionTypes } from '../definition/action.ts';
import type { AppDefinition } from '../definition/app.ts';

/** The phone's back button goes back while there is somewhere to go; else it leaves the app. */
export function followBack({ getApp, getStore }: Services) {
  const { dispatch, getState } = getStore();
  const listener = BackHandler.addEventListener('hardwareBackPress', () => {
    const [top, beneath] = standing(getState().routes);
    if (!beneath || leadsOn(getApp(), beneath, top!)) return false;
    if (!isForced(top)) dispatch({ type: 'BACK', from: top! });
    return true;
  });
  return () => listener.remove();
}

/** An app's first screen may only choose the one that this user begins with. Going back to such a screen would lead forward again at once. */
function leadsOn({ components, launchComponentId }: AppDefinition, first: Route, next: Route) {
  if (first.target !== launchComponentId) return false;
  const { onVisit, componentActions } = components[first.target]!;
  const { actions = [] } = componentActions?.[onVisit?.actionId ?? ''] ?? {};
  return actions.some(({ actionType, options }) => actionType === actionTypes.NAVIGATE && options?.target === next.target);
}
