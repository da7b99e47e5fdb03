import type { Context } from '../../bindings/context.ts';
import { getVisible } from '../../bindings/visibility.ts';
import { type ObjectDefinition, objectTypes } from '../../definition/screen.ts';
import type { ObjectType } from '../objects.tsx';
import { Tap } from '../Tap/Tap.tsx';
import { BOX } from './stack.ts';

/** A box around others. It takes no room, and leaves no gap, when nothing in it shows. */
export const box: ObjectType<{ empty: boolean }> = {
  solve: ({ children = [] }, context) => ({ empty: !children.some(child => shows(child, context)) }),
  Draw: ({ object, empty, children }) =>
    !empty && (
      <Tap object={object} style={object.layout}>
        {children}
      </Tap>
    ),
};

const bare: readonly string[] = [BOX, objectTypes.COLUMN];
const shows = (object: ObjectDefinition, context: Context): boolean =>
  getVisible(object, { ...context, objectId: object.id }) && (!bare.includes(object.type) || object.children!.some(child => shows(child, context)));
