import { createRequire } from 'node:module';
import PDFDocument from 'pdfkit';

/** A row of texts beside each other. */
export interface Line {
  readonly cells: readonly string[];
  /** How the width is shared; evenly when absent. */
  readonly widths?: readonly number[];
  readonly size?: number;
  readonly bold?: boolean;
  /** Stands alone at the end of no page. */
  readonly isHeading?: boolean;
}

const { resolve } = createRequire(import.meta.url);
/** They know names from Czech to Russian. */
const fonts = {
  regular: resolve('@expo-google-fonts/noto-sans/400Regular/NotoSans_400Regular.ttf'),
  bold: resolve('@expo-google-fonts/noto-sans/700Bold/NotoSans_700Bold.ttf'),
};
const MARGIN = 48;
const GAP = 8;
/** The room for what a heading stands over. */
const BELOW = 60;

/** A printable document in US letter size. */
export function makePdf(lines: readonly Line[]): Buffer {
  const document = new PDFDocument({ size: 'LETTER', margin: MARGIN, font: fonts.regular });
  for (const { cells, widths = cells.map(() => 1), size = 10, bold = false, isHeading } of lines) {
    document.font(bold ? fonts.bold : fonts.regular).fontSize(size);
    const unit = (document.page.width - 2 * MARGIN) / widths.reduce((sum, share) => sum + share, 0);
    const columns = widths.map(share => ({ width: share * unit - GAP }));
    const height = Math.max(...cells.map((cell, n) => document.heightOfString(cell, columns[n])));
    if (document.y + height + (isHeading ? BELOW : 0) > document.page.maxY()) document.addPage();
    const { y } = document;
    let x = MARGIN;
    cells.forEach((cell, n) => {
      document.text(cell, x, y, columns[n]);
      x += widths[n]! * unit;
    });
    document.y = y + height;
  }
  document.end();
  // All of it is there by now: nothing here waits.
  return document.read();
}
