import type { ObjectType } from '../objects.tsx';
import { boxStyle } from '../styles.ts';
import { boxed } from '../Tap/Tap.tsx';

/** A rectangle around its content. */
export const section: ObjectType = {
  ...boxed,
  solve: ({ attributes = {}, layout }, context) => ({ style: { ...boxStyle(attributes, context.services.getApp().branding), ...layout } }),
};
