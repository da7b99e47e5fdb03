import { getDeviceClass } from '../data/analyticsReporter.ts';
import type { Binding } from '../definition/binding.ts';
import type { ObjectDefinition } from '../definition/screen.ts';
import type { Context } from './context.ts';
import { evaluateBinding, getConditionValue } from './evaluate.ts';

/** Whether an object is drawn at all. */
export function getVisible(object: ObjectDefinition, context: Context): boolean {
  if (!getVisibleOnDevice(object, context)) return false;
  const visibility: Binding | null | undefined = object.attributes?.visibility;
  if (visibility?.bindingType !== 'visibility' || !visibility.source) return true;
  return getConditionValue(evaluateBinding(visibility, context), visibility, context);
}

/** Some objects are for windows of some sizes only. */
export function getVisibleOnDevice({ attributes }: ObjectDefinition, { read, services }: Pick<Context, 'read' | 'services'>): boolean {
  const { deviceVisibility } = attributes ?? {};
  return !deviceVisibility || deviceVisibility[read(() => getDeviceClass(services.device.getWindowSize().width))] === true;
}
