import type { DataType } from '../../lib/definition/binding.ts';
import { objectTypes } from '../../lib/definition/screen.ts';
import type { Actions } from './actions.ts';
import { colors } from './colors.ts';
import { type Query, rowsOf } from './lists.ts';
import type { Piece } from './pieces.ts';
import { type List, Readable, type RecordOf, type Table, type Value } from './sources.ts';

interface Look {
  readonly columnWidth?: 'narrow' | 'standard';
  readonly columnAlignment?: 'left' | 'center' | 'right';
  /** One line, unless this says more. */
  readonly textLength?: 'singleLine' | 'multiLine' | 'noMax';
}
type Column = readonly [label: string, value: Value, look?: Look];
interface TableOptions<T extends Table> extends Omit<Query<T>, 'paged' | 'polled' | 'search' | 'first'> {
  /** Runs once, with a stand-in for the records. */
  readonly columns: (record: RecordOf<T>) => readonly Column[];
  readonly tap?: Actions;
  readonly pageSize?: number;
  /** Stands in the place of the rows. */
  readonly empty: readonly [title: string, text?: string];
}

/** A cell puts its value into words by itself, so one with a format keeps its own type. */
function column([label, { dataType, source, format }, look]: Column, i: number) {
  const type = format ? (source.dataType as DataType) : dataType;
  return { type, label, fieldId: `${i}`, binding: new Readable(type, source, { type: '', ...format, ...look }) };
}

/** Records in columns, page by page. */
export function table<T extends Table>(from: T | List<T>, { columns, tap, pageSize = 10, empty, ...query }: TableOptions<T>): Piece {
  const { name, rows, record } = rowsOf(from, query);
  return {
    type: objectTypes.TABLE,
    called: name.name,
    attributes: {
      pageSize,
      fields: columns(record).map(column),
      emptyStateTitleText: empty[0],
      emptyStateBodyText: empty[1],
      height: 120,
      borderColor: colors.line,
      borderWidth: 1,
      borderRadius: 4,
      tableColumnBackgroundColor: colors.wash,
    },
    // Three columns need a little more than the page has between its margins.
    layout: { marginHorizontal: -8 },
    dataBinding: rows,
    tap,
  };
}
