import type { PlainEvent, Thunk } from './events.ts';
import { type RequestError, send } from './http.ts';
import type { Place, State } from './state.ts';
import { encodeQuery } from './urlBuilder.ts';

export const getCurrentLocation = (state: State) => state.location;

/** Finds out where the device is. With `reuse`, a place that is known already will do. */
export const setCurrentLocation =
  (baseURL: string, appId: string, reuse: boolean): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!reuse || !getState().location.deviceLocation) await dispatch(getDeviceLocation(`${baseURL}/device-location`, appId));
  };

const getDeviceLocation =
  (url: string, appId: string): Thunk<Promise<void>> =>
  async (dispatch, _, { services }) => {
    const { requestLocationPermission, getPosition, getLanguage } = services.device;
    const fail = (type: 'SET_DEVICE_LOCATION_ERROR' | 'SET_API_LOCATION_ERROR', error: State['location']['error']) => dispatch({ type, payload: error });

    const answer = await requestLocationPermission();
    if (answer !== 'granted') {
      const refused = answer && ['disabled', 'denied', 'restricted'].includes(answer);
      fail('SET_DEVICE_LOCATION_ERROR', refused ? { message: `User ${answer} geolocation`, code: 1 } : { message: 'Unable to retrieve location', code: 2 });
      return;
    }
    const position = await getPosition().catch(error => {
      fail('SET_DEVICE_LOCATION_ERROR', { message: error.message, code: error.code });
      throw error;
    });
    try {
      const { latitude, longitude } = position;
      const { data } = await send(`${url}?${encodeQuery({ latitude, longitude, appId, language: getLanguage() })}`);
      dispatch({ type: 'SET_CURRENT_LOCATION', payload: data });
    } catch (error) {
      const { response } = error as RequestError;
      fail('SET_API_LOCATION_ERROR', { message: response?.data?.message, code: response?.status });
      throw error;
    }
  };

export function location(state: State['location'] = {}, { type, payload }: PlainEvent): State['location'] {
  switch (type) {
    case 'SET_CURRENT_LOCATION':
      return { deviceLocation: payload as Place };
    case 'SET_DEVICE_LOCATION_ERROR':
    case 'SET_API_LOCATION_ERROR':
      return { ...state, error: payload };
    default:
      return state;
  }
}
