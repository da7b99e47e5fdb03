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

const PAGE = { width: 612, height: 792, margin: 48 };
const LEADING = 1.35;
/** Of the letters from the blank to "~", in thousandths of the size: Helvetica's own. */
const widths = [
  278, 278, 355, 556, 556, 889, 667, 191, 333, 333, 389, 584, 278, 333, 278, 278, 556, 556, 556, 556, 556, 556, 556, 556, 556, 556, 278, 278, 584, 584, 584,
  556, 1015, 667, 667, 722, 722, 667, 611, 778, 722, 278, 500, 667, 556, 833, 722, 778, 667, 778, 722, 667, 611, 722, 667, 944, 667, 667, 611, 278, 278, 278,
  469, 556, 333, 556, 556, 500, 556, 556, 278, 556, 556, 222, 222, 500, 222, 833, 556, 556, 556, 556, 333, 500, 278, 556, 500, 722, 500, 500, 500, 334, 260,
  334, 584,
];
const widthOf = (text: string, size: number) => (size / 1000) * [...text].reduce((sum, letter) => sum + (widths[letter.charCodeAt(0) - 32] ?? 556), 0);

/** The built-in fonts know Western letters only: others lose their accents. */
const western = (text: string) =>
  [...text.replaceAll('\u00a0', ' ')].map(letter => (letter <= 'ÿ' ? letter : letter.normalize('NFD')[0]! <= 'ÿ' ? letter.normalize('NFD')[0]! : '?')).join('');

function wrap(text: string, size: number, width: number): string[] {
  const lines = [''];
  for (const word of western(text).split(/\s+/)) {
    const longer = `${lines.at(-1)} ${word}`.trim();
    if (widthOf(longer, size) <= width || !lines.at(-1)) lines[lines.length - 1] = longer;
    else lines.push(word);
  }
  return lines;
}

/** A printable document in US letter size. */
export function makePdf(lines: readonly Line[]): Buffer {
  const pages: string[][] = [[]];
  let y = PAGE.height - PAGE.margin;
  for (const { cells, widths: shares = cells.map(() => 1), size = 10, bold = false, isHeading } of lines) {
    const unit = (PAGE.width - 2 * PAGE.margin) / shares.reduce((sum, share) => sum + share, 0);
    const wrapped = cells.map((cell, n) => wrap(cell, size, shares[n]! * unit - 8));
    const height = Math.max(...wrapped.map(cell => cell.length)) * size * LEADING;
    if (y - height - (isHeading ? 60 : 0) < PAGE.margin && pages.at(-1)!.length) {
      pages.push([]);
      y = PAGE.height - PAGE.margin;
    }
    wrapped.forEach((cell, n) => {
      const x = PAGE.margin + unit * shares.slice(0, n).reduce((sum, share) => sum + share, 0);
      cell.forEach((text, row) => {
        const escaped = text.replace(/[\\()]/g, '\\$&');
        pages.at(-1)!.push(`BT /${bold ? 'B' : 'R'} ${size} Tf ${x.toFixed(1)} ${(y - size - row * size * LEADING).toFixed(1)} Td (${escaped}) Tj ET`);
      });
    });
    y -= height;
  }
  return write(pages.map(page => page.join('\n')));
}

function write(pages: readonly string[]): Buffer {
  const font = (name: string) => `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;
  const kids = pages.map((_, n) => `${5 + n * 2} 0 R`).join(' ');
  const objects = ['<< /Type /Catalog /Pages 2 0 R >>', `<< /Type /Pages /Kids [${kids}] /Count ${pages.length} >>`, font('Helvetica'), font('Helvetica-Bold')];
  pages.forEach((page, n) => {
    const box = `/MediaBox [0 0 ${PAGE.width} ${PAGE.height}] /Resources << /Font << /R 3 0 R /B 4 0 R >> >>`;
    objects.push(`<< /Type /Page /Parent 2 0 R ${box} /Contents ${6 + n * 2} 0 R >>`, `<< /Length ${page.length} >>\nstream\n${page}\nendstream`);
  });
  let text = '%PDF-1.4\n';
  const places = objects.map((object, n) => {
    const place = text.length;
    text += `${n + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const end = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${text.length}\n%%EOF\n`;
  return Buffer.from(text + end, 'latin1');
}
