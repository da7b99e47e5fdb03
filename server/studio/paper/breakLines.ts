type Fits = (line: string) => boolean;

/** Where a text may part, from the best place to the last: between words, within a name, anywhere. */
const seams = [/(?<= )/, /(?<=[-\u00a0])/, /(?=.)/su];

/** A word stays whole as long as a line holds it, "Jean-Luc" too, and so do words with a no-break space between them. */
export const breakLines = (text: string, fits: Fits): string[] =>
  text.split('\n').flatMap(paragraph =>
    fill(paragraph, line => fits(line.trimEnd()))
      .map(line => line.trimEnd())
      .filter(Boolean),
  );

function fill(text: string, fits: Fits, [seam, ...others] = seams): string[] {
  if (!seam) return [text];
  const lines: string[] = [];
  for (const part of text.split(seam)) {
    const longer = `${lines.at(-1) ?? ''}${part}`;
    if (lines.length && fits(longer)) lines[lines.length - 1] = longer;
    else lines.push(...(fits(part) ? [part] : fill(part, fits, others)));
  }
  return lines;
}
