import type { Note, Section, Table } from './paper.ts';
import { heightOf, type Style, type Typesetter } from './typesetter.ts';

/** What stands beside each other, on one page. */
export interface Row {
  readonly height: number;
  readonly cells: readonly Cell[];
  /** Of a table: the room above and below, up to a line that leads the eye from one end to the other. */
  readonly padding?: number;
}
/** Lines, or a box to tick. */
interface Cell {
  readonly lines?: readonly string[];
  readonly x: number;
  readonly style: Style;
}
/** Rows, and what stands over them: there, and on each further page that they need. */
export interface Group {
  readonly head: readonly Row[];
  readonly again: readonly Row[];
  readonly rows: readonly Row[];
}

const BOX = 32;
const GAP = 12;

/** A part of a document in rows of this width, with letters of this size. */
export const layOut = (block: Section | Table, width: number, size: number, typesetter: Typesetter): Group =>
  'heading' in block ? layOutSection(block, width, size, typesetter) : layOutTable(block, width, size, typesetter);

/** Each line is a row of its own, so a long text flows on to the next page. */
function layOutSection({ heading, text, notes = [] }: Section, width: number, size: number, { fit }: Typesetter): Group {
  const toRow = (...cells: readonly Cell[]): Row => ({ height: Math.max(...cells.map(({ lines = [], style }) => heightOf(lines, style))), cells });
  const flow = (words: string, style: Style) => fit(words, width, style).map(line => toRow({ lines: [line], x: 0, style }));
  const [large, plain, quiet] = [{ size: size * 1.2, isBold: true }, { size }, { size, isQuiet: true }];
  const start = size * 8.5;
  const toRows = ([name, words]: Note): Row[] => {
    const lines = fit(words || '', width - start, plain);
    const names = lines.length ? fit(name, start - GAP, quiet) : [];
    return Array.from({ length: Math.max(lines.length, names.length) }, (_, n) =>
      toRow({ lines: [names[n] ?? ''], x: 0, style: quiet }, { lines: [lines[n] ?? ''], x: start, style: plain }),
    );
  };
  // Where somebody wrote a page of notes into a name, it would leave the pages that follow no room.
  const again = flow(`${heading} (continued)`, large).slice(0, 4);
  return { head: flow(heading, large), again, rows: [...flow(text || '', plain), ...notes.flatMap(toRows)] };
}

function layOutTable({ columns, rows }: Table, width: number, size: number, { fit }: Typesetter): Group {
  const shares = Object.values(columns);
  const boxes = shares.filter(share => !share).length;
  const unit = (width - boxes * BOX) / shares.reduce((sum, share) => sum + share);
  const widths = shares.map(share => share * unit || BOX);
  const starts = widths.map((_, n) => widths.slice(0, n).reduce((sum, one) => sum + one, 0));
  // A pen needs more room than an eye.
  const padding = boxes ? 5 : 3;
  const toRow = (texts: readonly string[], style: Style, isHead = false): Row => {
    const cells = starts.map((x, n) => ({ x, style, lines: shares[n] || isHead ? fit(texts[n]!, widths[n]! - GAP, style) : undefined }));
    return { height: Math.max(...cells.map(({ lines }) => heightOf(lines?.length ? lines : [''], style))) + 2 * padding, cells, padding };
  };
  const head = [toRow(Object.keys(columns), { size: size * 0.85, isQuiet: true }, true)];
  return { head, again: head, rows: rows.map(texts => toRow(texts, { size })) };
}
