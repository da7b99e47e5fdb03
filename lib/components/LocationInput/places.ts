import { send } from '../../data/http.ts';
import type { Place } from '../../data/state.ts';
import { messageOf } from '../../data/toasts.ts';
import { encodeQuery } from '../../data/urlBuilder.ts';
import type { Coordinates } from '../../definition/binding.ts';
import { getUserLanguageCode } from '../../platform/language.ts';

export interface Suggestion {
  readonly id: string;
  readonly primaryText: string;
  readonly secondaryText?: string;
}

/** Places that a text may mean, or why there are none. */
export async function fetchAutocompleteResults(baseURL: string, appId: string, token: string, search: string, near?: Coordinates) {
  const query = encodeQuery({ search, token, language: getUserLanguageCode(), ...near });
  try {
    const { data } = await send(`${baseURL}/proxy-api/google/${encodeURIComponent(appId)}?${query}`);
    return { places: data as readonly Suggestion[] };
  } catch (error) {
    return { error: messageOf(error) || 'Action Cannot Be Completed' };
  }
}

/** All that is known of a suggested place. */
export async function fetchPlaceDetails(baseURL: string, appId: string, token: string, placeId: string): Promise<Place | undefined> {
  const query = encodeQuery({ placeId, appId, token, language: getUserLanguageCode() });
  return (await send(`${baseURL}/google?${query}`).catch(() => undefined))?.data;
}

/** A random UUID: the place service counts the searches of one token as one. */
export const newToken = () => 'xxxxxxxx-xxxx-4xxx-8xxx-xxxxxxxxxxxx'.replace(/x/g, () => Math.floor(Math.random() * 16).toString(16));
