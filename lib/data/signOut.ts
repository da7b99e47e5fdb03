import type { Device } from '../platform/device.ts';
import { forgetToken } from './authSlice.ts';
import { forgetKept } from './persistence.ts';
import { standing } from './routes.ts';
import type { State } from './state.ts';

/**
 * What outlives a session in the store. Everything else starts anew: records, lists, typed text, tokens, drawn numbers, the banner.
 * The device keeps besides:
 * - changes that nobody has answered yet: they are sent when the same user signs in again, and never in another user's name;
 * - the id under which it gets pushes, which is unregistered for the user who leaves.
 */
const staying: readonly (keyof State)[] = [
  // Ends its private screens by itself.
  'routes',
  // It may say why the session has ended.
  'toasts',
  // Where the device is, whoever holds it.
  'location',
];

/** The state without what belongs to the session that ends. Where there was none, the open screens keep what was typed: somebody may be signing up. */
export function withoutSession(state: Partial<State>, isSignedIn: boolean): Partial<State> {
  const open = isSignedIn ? [] : standing(state.routes ?? []);
  const typed = Object.entries(state.formInputs ?? {}).filter(([key]) => open.some(route => route.key === key));
  return { ...Object.fromEntries(staying.map(slice => [slice, state[slice]])), formInputs: Object.fromEntries(typed) };
}

/** Removes from the device what belongs to the session. */
export function clearDevice(datasourceIds: readonly string[], device: Device) {
  for (const datasourceId of datasourceIds) forgetToken(datasourceId, device);
  forgetKept(device.storage);
}
