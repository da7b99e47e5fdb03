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
  return getConditionValue(evaluateBinding(visibility, context), visibility, context);
}

/** Some objects are for windows of some sizes only. */
export const getVisibleOnDevice = ({ attributes }: ObjectDefinition, device: DeviceType): boolean =>
  !attributes?.deviceVisibility || attributes.deviceVisibility[device] === true;
