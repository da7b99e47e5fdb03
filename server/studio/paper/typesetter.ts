import { createRequire } from 'node:module';
import { breakLines } from './breakLines.ts';

export interface Style {
  readonly size: number;
  readonly isBold?: boolean;
  /** For words that only say what others are. They stay readable where all is printed in black. */
  readonly isQuiet?: boolean;
}

const { resolve } = createRequire(import.meta.url);
/** This typeface has the letters of names from Czech to Russian. */
const font = (weight: string) => resolve(`@expo-google-fonts/noto-sans/${weight}/NotoSans_${weight}.ttf`);
const fonts = { regular: font('400Regular'), bold: font('700Bold') };
const ink = { text: '#000', quiet: '#444' };

export const heightOf = (lines: readonly string[], { size }: Style) => lines.length * size * 1.4;

/** Puts lines onto the pages of a document. */
export class Typesetter {
  readonly #document: PDFKit.PDFDocument;
  constructor(document: PDFKit.PDFDocument) {
    this.#document = document;
  }

  #take = ({ size, isBold, isQuiet }: Style) =>
    this.#document
      .font(isBold ? fonts.bold : fonts.regular)
      .fontSize(size)
      .fillColor(isQuiet ? ink.quiet : ink.text);

  widthOf = (line: string, style: Style) => this.#take(style).widthOfString(line);

  /** A text in lines of this width. */
  fit = (text: string, width: number, style: Style) => breakLines(this.#legible(text, style), line => this.widthOf(line, style) <= width);

  /**
   * Without what the typeface lacks: it would print a box for each. Texts from web pages also hold signs without a width: where nothing
   * else stands there is nothing to print, and a line would take thousands of them.
   */
  #legible(text: string, style: Style): string {
    // The library's types keep silent about it.
    const { _font } = this.#take(style) as unknown as { readonly _font: { readonly font: { hasGlyphForCodePoint: (code: number) => boolean } } };
    const letters = [...text.normalize('NFC').replaceAll('→', '->')].filter(
      letter => /\s/.test(letter) || (!/\p{Cf}/u.test(letter) && _font.font.hasGlyphForCodePoint(letter.codePointAt(0)!)),
    );
    return letters
      .join('')
      .replace(/[^\S\n\u00a0]+/g, ' ')
      .trim();
  }

  /** Below each other. */
  write(lines: readonly string[], x: number, y: number, style: Style) {
    const document = this.#take(style);
    // Whoever looks for a name in the file types a blank.
    for (const [n, line] of lines.entries()) document.text(line.replaceAll('\u00a0', ' '), x, y + heightOf(lines.slice(0, n), style), { lineBreak: false });
  }
}
