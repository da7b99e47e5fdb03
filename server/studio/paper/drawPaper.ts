import PDFDocument from 'pdfkit';
import { type Group, layOut, type Row } from './layOut.ts';
import type { Paper } from './paper.ts';
import { heightOf, Typesetter } from './typesetter.ts';

const MARGIN = 54;
/** US letter size. */
const [width, bottom] = [612 - 2 * MARGIN, 792 - MARGIN];
const top = MARGIN + 26;
/** What is shorter stays together. */
const SHORT = (bottom - top) / 2;
const GAP = 16;
const quiet = { size: 10, isQuiet: true };
/** Says in bad light which of five documents somebody has picked up. */
const label = { size: 12, isBold: true };
const large = { size: 22, isBold: true };

const sum = (rows: readonly Row[]) => rows.reduce((height, row) => height + row.height, 0);

/** Each page can be read alone: it says what it is, of which show, and its number of how many. */
export function drawPaper({ title, show, about, blocks, size = 11 }: Paper): Buffer {
  const info = { Title: `${title}: ${show}` };
  const document = new PDFDocument({ size: 'LETTER', margin: 0, bufferPages: true, displayTitle: true, lang: 'en-US', info });
  const typesetter = new Typesetter(document);
  let y = top;

  const draw = (rows: readonly Row[]) => {
    for (const { height, cells, padding = 0 } of rows) {
      for (const { lines, x, style } of cells)
        if (lines) typesetter.write(lines, MARGIN + x, y + padding, style);
        else document.rect(MARGIN + x, y + padding + 2, 12, 12).stroke('#000');
      y += height;
      if (padding) document.rect(MARGIN, y, width, 0.5).fill('#888');
    }
  };
  const turn = () => {
    document.addPage();
    y = top;
  };
  /** What is long never leaves its heading alone at the foot of a page. */
  const drawGroup = ({ head, again, rows }: Group) => {
    const height = sum([...head, ...rows]);
    if (y + (height > SHORT ? sum([...head, ...rows.slice(0, 3)]) : height) > bottom) turn();
    draw(head);
    for (const row of rows) {
      if (y + row.height > bottom) {
        turn();
        draw(again);
      }
      draw([row]);
    }
    y += size * 1.6;
  };

  for (const [text, style] of [
    [show, large],
    [about.join('  ·  '), quiet],
  ] as const) {
    const lines = typesetter.fit(text, width, style);
    typesetter.write(lines, MARGIN, y, style);
    y += heightOf(lines, style);
  }
  y += GAP;
  for (const block of blocks) drawGroup(layOut(block, width, size, typesetter));

  const { count } = document.bufferedPageRange();
  for (let n = 0; n < count; n++) {
    document.switchToPage(n);
    const number = `Page ${n + 1} of ${count}`;
    const end = width - typesetter.widthOf(number, quiet);
    typesetter.write(typesetter.fit(n ? `${title}  ·  ${show}` : title, end - GAP, label).slice(0, 1), MARGIN, MARGIN - 2, label);
    typesetter.write([number], MARGIN + end, MARGIN, quiet);
  }
  document.end();
  return document.read();
}
