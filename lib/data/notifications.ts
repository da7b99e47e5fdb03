import type { AppEvent, PlainEvent } from './events.ts';
import type { Banner, State } from './state.ts';

/** Shows a notification that came while the app was open. A tap on it opens the route. */
export const showNotification = ({ title, body }: Pick<Banner, 'title' | 'body'>, route?: Banner['route']): AppEvent => ({
  type: 'SHOW_NOTIFICATION',
  banner: { id: Date.now(), title, body, route },
});
export const hideNotification = (): AppEvent => ({ type: 'HIDE_NOTIFICATION' });

export function notifications(state: State['notifications'] = {}, event: PlainEvent): State['notifications'] {
  switch (event.type) {
    case 'SHOW_NOTIFICATION':
      return { banner: event.banner };
    case 'HIDE_NOTIFICATION':
      return {};
    default:
      return state;
  }
}
