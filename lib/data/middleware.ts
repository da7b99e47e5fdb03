import type { Dispatch, PlainEvent, RequestAction, Thunk, Tools } from './events.ts';
import { isSilence } from './http.ts';
import type { State } from './state.ts';

type Action = Thunk<unknown> | RequestAction | PlainEvent;

/** Runs what is dispatched as a function, and tells of requests when they begin and when they end. */
export const requests =
  (tools: Tools) =>
  ({ dispatch, getState }: { readonly dispatch: Dispatch; readonly getState: () => State }) =>
  (next: (event: PlainEvent) => PlainEvent) =>
  (action: Action) => {
    if (typeof action === 'function') return action(dispatch, getState, tools);
    if (!isRequest(action)) return next(action);
    const { type, payload, meta } = action;
    const tell = dispatch as (event: PlainEvent) => PlainEvent;
    tell({ type: `${type}_PENDING`, meta });
    return (typeof payload === 'function' ? payload() : payload).then(
      (value: unknown) => {
        tools.queue.heard();
        return { value, action: tell({ type: `${type}_FULFILLED`, payload: value, meta }) };
      },
      (error: unknown) => {
        if (!isSilence(error)) tools.queue.heard();
        tell({ type: `${type}_REJECTED`, payload: error, error: true, meta });
        throw error;
      },
    );
  };

const isRequest = (action: RequestAction | PlainEvent): action is RequestAction => typeof action.payload === 'function' || action.payload instanceof Promise;
