import { isScreenAnswered } from '../data/answered.ts';
import type { Binding } from '../definition/binding.ts';
import { type DeviceType, getDeviceType } from '../definition/deviceType.ts';
import type { ObjectDefinition } from '../definition/screen.ts';
import type { Context } from './context.ts';
import { evaluateBinding, getConditionValue } from './evaluate.ts';

/** Whether an object is drawn at all. */
export function getVisible(object: ObjectDefinition, context: Context): boolean {
  const { deviceVisibility, visibility }: { deviceVisibility?: object; visibility?: Binding | null } = object.attributes ?? {};
  // A screen evaluates all its objects again when the window is of another kind.
  if (deviceVisibility && !getVisibleOnDevice(object, getDeviceType(context.services.device.getWindowSize().width))) return false;
  if (visibility?.bindingType !== 'visibility' || !visibility.source) return true;
  return holds(visibility, context);
}

/**
 * Whether a condition is known to hold. What it reads may still be on its way: "No PDF yet" would be said of an event whose PDF just
 * hasn't arrived. Once the screen waits for nothing any more, what isn't there counts as absent.
 */
export function holds(condition: Binding, context: Context): boolean {
  let isMissing = false;
  const miss = () => void (isMissing = true);
  const isAnswered = context.read(state => isScreenAnswered(state, context.route.key));
  const watched = { ...context, onMissing: isAnswered ? undefined : miss, onOutdated: miss };
  return getConditionValue(evaluateBinding(condition, watched), condition, watched) && !isMissing;
}

/** Some objects are for windows of some sizes only. */
export const getVisibleOnDevice = ({ attributes }: ObjectDefinition, device: DeviceType): boolean =>
  !attributes?.deviceVisibility || attributes.deviceVisibility[device] === true;
