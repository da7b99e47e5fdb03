import type { Id } from '../../data/state.ts';
import type { ObjectDefinition } from '../../definition/screen.ts';

/** Only a grid has more than one. */
export const getColumnCount = ({ attributes }: ObjectDefinition): number => (attributes?.listType === 'grid' && attributes.columnCount) || 1;

/** The records that stand side by side. */
export const linesOf = (ids: readonly Id[], columns: number): readonly (readonly Id[])[] =>
  Array.from({ length: Math.ceil(ids.length / columns) }, (_, line) => ids.slice(line * columns, (line + 1) * columns));

/** What is drawn for each record: the first child. It fills its cell, unless each one keeps its own height. */
export function templateOf({ attributes, children = [] }: ObjectDefinition): readonly ObjectDefinition[] {
  const first = children.slice(0, 1);
  return attributes?.masonry === true
    ? first
    : first.map(cell => ({ ...filling(cell), children: cell.children?.map(one => (one.children ? filling(one) : one)) }));
}

const filling = (object: ObjectDefinition): ObjectDefinition => ({ ...object, layout: { ...object.layout, flex: 1, alignSelf: 'stretch' } });
