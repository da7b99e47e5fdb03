import type { Dispatch, PlainEvent } from '../events.ts';

/** For telling the store what requests and the queue of changes otherwise tell of themselves. */
export const telling = (dispatch: Dispatch) => dispatch as (event: PlainEvent) => PlainEvent;
