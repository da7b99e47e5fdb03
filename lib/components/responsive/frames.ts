import { getDeviceType } from '../../definition/deviceType.ts';
import { type ObjectDefinition, responsivePositioningOptions as positions, responsiveScalingOptions as scalings } from '../../definition/screen.ts';

/** Where something stands on the canvas that its screen was drawn on. */
export interface Frame {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** What objects stand in. */
export interface Container {
  /** On the canvas for devices of this kind. */
  readonly frame: Frame;
  /** On the canvas for all devices. */
  readonly general: Frame;
  /** In this window. */
  readonly width: number;
}

/** What an object has of its own for this kind of device. */
export const ownOf = (object: ObjectDefinition, windowWidth: number) => {
  const device = getDeviceType(windowWidth);
  return object.shared?.[device] ? undefined : object[device];
};

/** An object as it is in a window of this width. */
export function getResponsiveObject(object: ObjectDefinition, windowWidth: number): ObjectDefinition {
  const own = ownOf(object, windowWidth);
  return own ? { ...object, ...own, attributes: { ...object.attributes, ...own.attributes } } : object;
}

/** The frame of an object. What the object doesn't give is taken from the other frame. */
function frameOf({ attributes = {} }: Pick<ObjectDefinition, 'attributes'>, other: Frame): Frame {
  const { x = other.x, y = other.y, width = other.width, height = other.height } = attributes;
  return { x, y, width, height };
}

/** An object's frames in its container. Where a kind of device has none of its own, the object follows its container. */
export function framesIn(object: ObjectDefinition, { frame: outer, general: outerGeneral }: Container, windowWidth: number) {
  const general = frameOf(object, outerGeneral);
  const { x, width } = scale(general, outerGeneral, outer.width, object.responsivity);
  const followed = { x: outer.x + x, y: outer.y + general.y - outerGeneral.y, width, height: general.height };
  return { general, frame: frameOf(ownOf(object, windowWidth) ?? {}, followed) };
}

/** How much of the room that a container has gained lies to the left of an object. */
const shares: { readonly [position: string]: number } = { [positions.CENTER]: 0.5, [positions.RIGHT]: 1 };

/** Left edge and width in a container of another width. */
export function scale({ x, width }: Frame, container: Frame, to: number, responsivity: ObjectDefinition['responsivity'] = {}) {
  const { horizontalScaling, horizontalPositioning = positions.LEFT } = responsivity;
  const left = x - container.x;
  const more = to - container.width;
  if (horizontalPositioning === positions.LEFT_AND_RIGHT) return { x: left, width: width + more };
  if (horizontalScaling === scalings.FIXED) return { x: left + (shares[horizontalPositioning] ?? 0) * more, width };
  return { x: (left * to) / container.width, width: (width * to) / container.width };
}
