import type { AppEvent, PlainEvent } from './events.ts';
import type { State } from './state.ts';

/** Remembers an address whose image has been shown, so that it doesn't fade in again. */
export const addImageLoaded = (uri: string): AppEvent => ({ type: 'IMAGE_LOADED', uri });
export const isImageLoaded = (state: State, uri: string) => state.images[uri] === true;

export const images = (state: State['images'] = {}, event: PlainEvent): State['images'] =>
  event.type === 'IMAGE_LOADED' && !state[event.uri] ? { ...state, [event.uri]: true } : state;
