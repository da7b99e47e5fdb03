import { equal } from './equal.ts';
import type { AppEvent, PlainEvent, Thunk } from './events.ts';
import { uploadContent } from './files.ts';
import { isOpen, type Route, type RouteStack } from './routes.ts';
import type { FormInputs, State } from './state.ts';

/** Typed text settles this long, in milliseconds, before anything reads it. */
export const DEBOUNCE_TIME = 250;

type Values = { readonly [inputId: string]: unknown };
const none: FormInputs[string] = { values: {}, defaults: {} };

/** A file that is being uploaded, or a place that is being looked up. */
export const isPending = (value: unknown) => (value as { _pending?: boolean } | null | undefined)?._pending === true;
/** The value that stays even if an upload fails: the earlier one. */
export const settled = (value: unknown) => (isPending(value) ? (value as { replaced?: unknown }).replaced : value);
export const allSettled = (values: Values): Values => Object.fromEntries(Object.entries(values).map(([id, value]) => [id, settled(value)]));

/** What was typed and picked on a route. */
export const getFormInputs = (state: State, routeKey: string): Values => (state.formInputs[routeKey] ?? none).values;

/** What an input shows: what was typed or picked, else the default. During an upload that is the file's preview or name. */
export function getValue(state: State, routeKey: string, id: string): unknown {
  const { values, defaults } = state.formInputs[routeKey] ?? none;
  return values[id] === undefined ? defaults[id] : values[id];
}

export const getRawValue = getValue;

/** What an action writes. Nothing while a file is still on its way. */
export function getFinalValue(state: State, routeKey: string, id: string): unknown {
  const value = getValue(state, routeKey, id);
  return isPending(value) ? undefined : value;
}

export const changeValue = (routeKey: string, id: string, value: unknown) => setValues(routeKey, { [id]: value });
export const setValues = (routeKey: string, values: Values): AppEvent => ({ type: 'SET_INPUT_VALUES', routeKey, values });
export const setDefaultValue = (routeKey: string, id: string, value: unknown) => setDefaultValues(routeKey, { [id]: value });
export const setDefaultValues = (routeKey: string, values: Values): AppEvent => ({ type: 'SET_INPUT_DEFAULTS', routeKey, values });
/** The default stays. */
export const resetValue = (routeKey: string, id: string) => changeValue(routeKey, id, undefined);

/** Whoever writes one message after the other types the next one behind the first, while that is on its way. */
export const withoutSent = (newest: unknown, sent: unknown) =>
  typeof newest === 'string' && typeof sent === 'string' && newest.startsWith(sent) ? newest.slice(sent.length) : newest;

/** Empties inputs once their values have done their work. What was typed meanwhile stays, also if it is the same again on the screen's next visit. */
export const emptyUsed =
  (route: Route, used: Iterable<readonly [id: string, value: unknown]>, rest: (newest: unknown, used: unknown) => unknown = newest => newest): Thunk<void> =>
  (dispatch, getState) => {
    if (!isOpen(getState().routes, route)) return;
    const newest = getFormInputs(getState(), route.key);
    const left = [...used].map(([id, value]) => [id, newest[id] === value ? undefined : rest(newest[id], value)]);
    dispatch(setValues(route.key, Object.fromEntries(left)));
  };

/** In base64. Before that a large file has to be read, and a photo made smaller. */
type Content = string | Promise<string>;

/** The input shows `shown` until the file has arrived. If the upload fails, the input has its earlier file again. */
const upload =
  (baseURL: string, routeKey: string, id: string, file: { readonly filename: string; readonly data: Content }, shown: object): Thunk<Promise<unknown>> =>
  (dispatch, getState) =>
    dispatch({
      type: 'UPLOAD',
      payload: async () => ({ request: await uploadContent(baseURL, { ...file, data: await file.data }) }),
      meta: { routeKey, id, filename: file.filename, shown: { ...shown, _pending: true, replaced: settled(getFormInputs(getState(), routeKey)[id]) } },
    });
export const uploadImage = (baseURL: string, routeKey: string, id: string, filename: string, data: Content, uri: string) =>
  upload(baseURL, routeKey, id, { filename, data }, { preview: uri });
export const uploadFile = (baseURL: string, routeKey: string, id: string, filename: string, data: Content) =>
  upload(baseURL, routeKey, id, { filename, data }, { filename });

/** Values live as long as their route is on the stack. Those from before a restart, or of a creation that failed later, wait until their screen opens again. */
export function formInputs(state: FormInputs = {}, event: PlainEvent, before: RouteStack, routes: RouteStack): FormInputs {
  const kept = before === routes ? state : keepOnly(state, before, routes);
  // A field writes what was typed when it goes away, and by then its route may be gone.
  const routeKey = event.routeKey ?? event.meta?.routeKey;
  return routeKey === undefined || has(routes, routeKey) ? change(kept, event) : kept;
}

const has = (stack: RouteStack, key: string) => stack.some(route => route.key === key);

function change(state: FormInputs, event: PlainEvent): FormInputs {
  const { meta } = event;
  switch (event.type) {
    case 'SET_INPUT_VALUES':
      return write(state, event.routeKey, 'values', withoutDefaults(event.values, state[event.routeKey]));
    case 'SET_INPUT_DEFAULTS':
      return write(state, event.routeKey, 'defaults', event.values);
    case 'UPLOAD_PENDING':
      return write(state, meta.routeKey, 'values', { [meta.id]: meta.shown });
    case 'UPLOAD_FULFILLED':
    case 'UPLOAD_REJECTED': {
      // The user may have picked another file meanwhile, or removed this one.
      if (state[meta.routeKey]?.values[meta.id] !== meta.shown) return state;
      const { url, size } = event.payload.request?.data ?? {};
      const stored = 'preview' in meta.shown ? url : { url, filename: meta.filename, size };
      return write(state, meta.routeKey, 'values', { [meta.id]: event.error ? meta.shown.replaced : stored });
    }
    case 'CREATE_OBJECT_REJECTED': {
      const { routeKey, values } = meta?.typed ?? {};
      // Whoever writes the next one by now keeps that apart: else its save would change the first.
      const isEmpty = Object.values(state[routeKey]?.values ?? {}).every(value => value === undefined);
      return routeKey && isEmpty ? write(state, routeKey, 'values', allSettled(values)) : state;
    }
    default:
      return state;
  }
}

/** Whoever types the default again has changed nothing: the input follows it as before. */
const withoutDefaults = (values: Values, { defaults } = none): Values =>
  Object.fromEntries(Object.entries(values).map(([id, value]) => [id, id in defaults && equal(shown(value), shown(defaults[id])) ? undefined : value]));

/** Inputs show 5 as "5", and nothing for what is empty or off. */
const shown = (value: unknown) => (typeof value === 'number' ? String(value) : value || undefined);

function write(state: FormInputs, routeKey: string, kind: 'values' | 'defaults', values: Values): FormInputs {
  const before = state[routeKey] ?? none;
  if (Object.entries(values).every(([id, value]) => before[kind][id] === value)) return state;
  return { ...state, [routeKey]: { ...before, [kind]: { ...before[kind], ...values } } };
}

function keepOnly(state: FormInputs, before: RouteStack, routes: RouteStack): FormInputs {
  const opened = routes.filter(route => !has(before, route.key));
  const isOver = (key: string) => !has(routes, key) && (has(before, key) || opened.some(({ target }) => key.startsWith(`${target}[`)));
  const over = Object.keys(state).filter(isOver);
  return over.length ? Object.fromEntries(Object.entries(state).filter(([key]) => !over.includes(key))) : state;
}
