import { BackHandler } from 'react-native';
import { isForced, standing } from '../data/routes.ts';
import type { AppStore } from '../data/store.ts';

/** The phone's back button goes back while there is somewhere to go; else it leaves the app. */
export function followBack({ dispatch, getState }: AppStore) {
  const listener = BackHandler.addEventListener('hardwareBackPress', () => {
    const [top, beneath] = standing(getState().routes);
    if (beneath && !isForced(top)) dispatch({ type: 'BACK', key: top!.key });
    return !!beneath;
  });
  return () => listener.remove();
}
