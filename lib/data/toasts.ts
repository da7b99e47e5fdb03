import type { AppEvent, PlainEvent } from './events.ts';
import type { RequestError } from './http.ts';
import type { State, Toast } from './state.ts';

export const DEVICE_LOCATION_UNAVAILABLE = 'DEVICE_LOCATION_UNAVAILABLE';
export const SCREEN_UNAVAILABLE = 'SCREEN_UNAVAILABLE';

/** The failures that a user is told of. */
const failures: readonly PlainEvent['type'][] = [
  'CREATE_OBJECT_REJECTED',
  'UPDATE_OBJECT_REJECTED',
  'DELETE_OBJECT_REJECTED',
  'CREATE_ASSOCIATION_REJECTED',
  'DELETE_ASSOCIATION_REJECTED',
  'CUSTOM_ACTION_REJECTED',
  'LOAD_RECORDS_REJECTED',
  'SESSION_ENDED',
];

export const triggerToast = (type: typeof DEVICE_LOCATION_UNAVAILABLE | typeof SCREEN_UNAVAILABLE): AppEvent => ({ type });
export const removeToast = (): AppEvent => ({ type: 'REMOVE_TOAST' });
export const getCurrentToast = (state: State): Toast | undefined => state.toasts.toast;

/** What the server says about a refusal: its text, or the first text in its record. The page of a gateway says nothing to a user. */
export function messageOf(error: unknown): string {
  const body = (error as RequestError | undefined)?.response?.data;
  const text = [typeof body === 'object' && body ? Object.values(body) : body].flat().find(text => typeof text === 'string') ?? '';
  return /^\s*<(!doctype|html)/i.test(text) ? '' : text;
}

function bodyFor(event: PlainEvent): string | undefined {
  if (failures.includes(event.type)) return messageOf(event.payload) || 'Action Cannot Be Completed';
  switch (event.type) {
    case 'SET_API_LOCATION_ERROR':
    case DEVICE_LOCATION_UNAVAILABLE:
      return 'Location Data Is Not Available';
    case SCREEN_UNAVAILABLE:
      return 'No connection to the server. Trying again…';
    case 'UPDATE_OBJECT_KEPT':
    case 'DELETE_OBJECT_KEPT':
      return 'Saved on this device. It will be sent as soon as the server answers.';
  }
}

export function toasts(state: State['toasts'] = {}, event: PlainEvent): State['toasts'] {
  if (event.type === 'REMOVE_TOAST') return {};
  // The lack of a connection is told again as long as it lasts, but hides no other toast. All other toasts are told once.
  if (event.type === SCREEN_UNAVAILABLE && state.toast) return state;
  const body = bodyFor(event);
  // Each has an id of its own, even two within a millisecond.
  return body === undefined ? state : { toast: { id: Math.max(Date.now(), (state.toast?.id ?? 0) + 1), body } };
}
