import { writeFileSync } from 'node:fs';
import { join } from 'node:path';

const sheets = {
  tech: ['Tech Sheet.txt', 'Fog for the first minute. The throne stands center stage, on the blue mark.'],
  cues: ['Lighting Cue Sheet.txt', '1 Blue, slow fade in\n2 White from the left, on the first turn\n3 Black out on the last note'],
  steps: ['Steps of the Winds.txt', 'The winds come on one by one, eight counts apart.'],
  program: ['Program Text.txt', 'A court of ice, and seven winds that obey nobody.'],
} as const;

/** Writes into a folder what a studio attaches to its dances, and gives it as file fields hold it. */
export const writeSheets = (folder: string) =>
  Object.fromEntries(
    Object.entries(sheets).map(([name, [filename, text]]) => {
      const url = filename.replaceAll(' ', '-');
      writeFileSync(join(folder, url), text);
      return [name, { url, filename, size: text.length }];
    }),
  ) as { readonly [name in keyof typeof sheets]: { readonly url: string; readonly filename: string; readonly size: number } };
