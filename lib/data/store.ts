import { applyMiddleware, compose, legacy_createStore as createStore } from 'redux';
import { answered } from './answered.ts';
import { onSessionEnd } from './apiRequest.ts';
import { auth, forgetDeadToken, getCurrentUserId, getInitialComponentId, getMissingLogout, keepTokens, logout } from './authSlice.ts';
import { data } from './dataSlice.ts';
import type { AppStore, PlainEvent } from './events.ts';
import { formInputs } from './formInputs.ts';
import { createLateReplyFilter } from './lateReplies.ts';
import { images } from './loadedImages.ts';
import { location } from './location.ts';
import { log } from './log.ts';
import { requests } from './middleware.ts';
import { notifications } from './notifications.ts';
import { createOfflineQueue, type OfflineQueue } from './offlineQueue.ts';
import { persist, restore } from './persistence.ts';
import { random } from './random.ts';
import { type RouteEvent, routes } from './routes.ts';
import { withoutSecrets } from './secretInputs.ts';
import type { Services } from './services.ts';
import { clearDevice, withoutSession } from './signOut.ts';
import type { FormInputs, Id, State } from './state.ts';
import { toasts } from './toasts.ts';

/** Every slice hears every event. */
function reduce(given: Partial<State> = {}, event: PlainEvent): State {
  const state = event.type === 'LOGOUT' ? withoutSession(given, isSignedIn(given)) : given;
  const before = state.routes ?? [];
  const after = routes(before, event as RouteEvent, isSignedIn(state));
  const next: State = {
    data: data(state.data, event),
    auth: auth(state.auth, event),
    notifications: notifications(state.notifications, event),
    formInputs: formInputs(state.formInputs, event, before, after),
    toasts: toasts(state.toasts, event),
    random: random(state.random, event, before, after),
    location: location(state.location, event),
    images: images(state.images, event),
    answered: answered(state.answered, event, after),
    routes: after,
  };
  if (event.type === 'RESTORED') return { ...next, ...event.slices };
  // What depends on the time is evaluated again with a new state only.
  if (event.type === 'MINUTE_PASSED') return next;
  return Object.entries(next).every(([slice, value]) => value === given[slice as keyof State]) ? (given as State) : next;
}

/** A token is enough: that of an outside service may not say who the user is. */
const isSignedIn = ({ auth }: Partial<State>) => Object.keys(auth?.tokens ?? {}).length > 0;

/** A browser extension that shows the state to developers. */
const inspector = (globalThis as { __REDUX_DEVTOOLS_EXTENSION_COMPOSE__?: (options: object) => typeof compose }).__REDUX_DEVTOOLS_EXTENSION_COMPOSE__;

/** All state of the running app. One for the life of the process. */
export function createAppStore(services: Services): AppStore {
  const { device, getApp, getDatasources } = services;
  const tools = { services } as { readonly services: Services; queue: OfflineQueue };
  const isCurrent = createLateReplyFilter();
  /** What somebody was writing when the server ended their session: it waits until they have signed in again. */
  let interrupted: { readonly userId: Id; readonly formInputs: FormInputs } | undefined;
  const hear =
    ({ dispatch, getState }: Omit<AppStore, 'restored'>) =>
    (next: (event: PlainEvent) => PlainEvent) =>
    (event: PlainEvent) => {
      const current = isCurrent(event);
      if (!current) return event;
      const ended = getMissingLogout(getState().auth, current, Object.keys(getDatasources()));
      if (ended) dispatch(ended);
      log(current);
      keepTokens(current, device);
      if (current.type === 'LOGOUT') {
        clearDevice(current.datasourceIds, device);
        services.onSignOut?.();
      }
      const heard = next(current);
      if (interrupted && current.type === 'AUTHENTICATE_FULFILLED') {
        const { userId, formInputs } = interrupted;
        interrupted = undefined;
        if (getCurrentUserId(getState(), current.payload.datasourceId) === userId)
          dispatch({ type: 'RESTORED', slices: { formInputs: { ...formInputs, ...getState().formInputs } } });
      }
      return heard;
    };

  const enhance = inspector?.({}) ?? compose;
  const store = createStore(reduce as any, enhance(applyMiddleware(requests(tools) as any, hear as any))) as unknown as Omit<AppStore, 'restored'>;
  tools.queue = createOfflineQueue(store, services);

  onSessionEnd((datasourceId, error) => {
    if (getDatasources()[datasourceId]?.type === 'api') return;
    const userId = getCurrentUserId(store.getState(), datasourceId);
    // A token that doesn't say whose it is would give it to whoever signs in next.
    if (userId) interrupted = { userId, formInputs: withoutSecrets(store.getState(), getApp()) };
    void forgetDeadToken(datasourceId, device);
    store.dispatch(logout(Object.keys(getDatasources())));
    store.dispatch({ type: 'REPLACE_ROUTES', routes: [{ target: getInitialComponentId(getApp(), false) }] });
    store.dispatch({ type: 'SESSION_ENDED', payload: error });
  });

  const restored = restore(services).then(slices => {
    store.dispatch({ type: 'RESTORED', slices });
    persist(store, services);
  });
  return { ...store, restored };
}
