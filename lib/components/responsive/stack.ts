import { type ObjectDefinition, objectTypes } from '../../definition/screen.ts';
import type { Frame } from './frames.ts';

/** The type of the boxes that are put around others. They have no look of their own. */
export const BOX = 'box';

/** An object in its container: across as it is in this window, down as it was drawn. */
export interface Placed extends Frame {
  readonly object: ObjectDefinition;
}

/** Frames that were drawn by hand overlap a little where they are meant to touch. */
const SLACK = 5;

const sizes = { x: 'width', y: 'height' } as const;
type Axis = keyof typeof sizes;
export const startOf = (items: readonly Placed[], axis: Axis) => Math.min(...items.map(item => item[axis]));
export const endOf = (items: readonly Placed[], axis: Axis) => Math.max(...items.map(item => item[axis] + item[sizes[axis]]));

/**
 * Sorts objects that were placed freely into lines, each line into columns, and so on. At first all stand where they were placed. When a
 * line grows, shrinks or vanishes, the lines below follow it. With `fills` the lowest objects grow as far down as there is room.
 */
export function stack(items: readonly Placed[], left = 0, fills = false): readonly ObjectDefinition[] {
  const lines = cut(items, 'y');
  return lines.map((line, i) => {
    const next = lines[i + 1];
    const grows = fills && !next;
    const layout = { marginBottom: next ? startOf(next, 'y') - endOf(line, 'y') : 0, flexGrow: grows ? 1 : 0 };
    const { object, x } = line[0]!;
    return line.length === 1
      ? { ...object, layout: { ...object.layout, ...layout, marginLeft: x - left } }
      : { id: `line of ${object.id}`, type: BOX, layout: { ...layout, flexDirection: 'row' }, children: putSideBySide(line, left, grows) };
  });
}

/** Each part keeps its width, so that nothing moves sideways when another one vanishes. */
function putSideBySide(line: readonly Placed[], left: number, fills: boolean): readonly ObjectDefinition[] {
  const columns = cut(line, 'x');
  const parts = columns.length > 1 ? columns : layer(line);
  return parts.map((part, i) => {
    const x = startOf(part, 'x');
    const layout = {
      marginLeft: x - (i ? endOf(parts[i - 1]!, 'x') : left),
      marginTop: startOf(part, 'y') - startOf(line, 'y'),
      width: endOf(part, 'x') - x,
    };
    const children = stack(part, x, fills && endOf(part, 'y') === endOf(line, 'y'));
    return { id: `column of ${part[0]!.object.id}`, type: objectTypes.COLUMN, layout, children };
  });
}

/** Cuts wherever that divides no object. */
function cut(items: readonly Placed[], axis: Axis): readonly (readonly Placed[])[] {
  const groups: Placed[][] = [];
  let end = Number.NEGATIVE_INFINITY;
  for (const item of [...items].sort((a, b) => a[axis] - b[axis])) {
    if (item[axis] < end - SLACK) groups.at(-1)!.push(item);
    else groups.push([item]);
    end = Math.max(end, item[axis] + item[sizes[axis]]);
  }
  return groups.map(group => items.filter(item => group.includes(item)));
}

/** Objects that no cut divides lie over one another. The largest becomes a layer of its own, and those behind it and before it are sorted without it. */
function layer(items: readonly Placed[]): readonly (readonly Placed[])[] {
  const areas = items.map(({ width, height }) => width * height);
  const largest = areas.indexOf(Math.max(...areas));
  return [items.slice(0, largest), items.slice(largest, largest + 1), items.slice(largest + 1)].filter(({ length }) => length);
}
