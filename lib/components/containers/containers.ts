import type { ObjectType } from '../objects.tsx';
import { boxed } from '../Tap/Tap.tsx';

/** Puts its content one below the other. */
export const column: ObjectType = { ...boxed, solve: ({ layout }) => ({ style: layout }) };
/** Puts its content side by side. */
export const row: ObjectType = { ...boxed, solve: ({ layout }) => ({ style: layout, inner: { flexDirection: 'row' } }) };
