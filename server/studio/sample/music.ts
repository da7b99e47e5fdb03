import { writeFileSync } from 'node:fs';
import { join } from 'node:path';

const RATE = 11_025;
const HEADER = 44;
/** Steps above a low A, a beat apart; a row sounds three times. */
const tunes = {
  'Snow Waltz.wav': { beat: 0.42, steps: [12, 19, 24, 10, 17, 22, 8, 15, 20, 7, 14, 19] },
  'Tap Strut.wav': { beat: 0.27, steps: [12, 15, 19, 22, 24, 22, 19, 15, 17, 20, 24, 27, 24, 20, 17, 12] },
  'Evening Lyrical.wav': { beat: 0.6, steps: [7, 14, 16, 19, 5, 12, 16, 21] },
} as const;

/** Struck strings: each note fades, its overtones sooner. */
function play({ beat, steps }: { readonly beat: number; readonly steps: readonly number[] }): Buffer {
  const notes = [...steps, ...steps, ...steps];
  const length = Math.ceil((notes.length * beat + 1) * RATE);
  const sound = new Float32Array(length);
  notes.forEach((step, n) => {
    const pace = (2 * Math.PI * 110 * 2 ** (step / 12)) / RATE;
    const from = Math.floor(n * beat * RATE);
    for (let i = 0; i < RATE && from + i < length; i++) {
      const fade = Math.exp((-4 * i) / RATE);
      sound[from + i]! += fade * (Math.sin(pace * i) + 0.4 * fade * Math.sin(2 * pace * i)) * 0.3;
    }
  });
  const file = Buffer.alloc(HEADER + length * 2);
  file.write('RIFF');
  file.writeUInt32LE(file.length - 8, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(RATE, 24);
  file.writeUInt32LE(RATE * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write('data', 36);
  file.writeUInt32LE(length * 2, 40);
  sound.forEach((value, i) => {
    file.writeInt16LE(Math.max(-1, Math.min(1, value)) * 32_000, HEADER + i * 2);
  });
  return file;
}

/** Plays short tunes into a folder and gives them as file fields hold them. */
export const recordTunes = (folder: string) =>
  Object.entries(tunes).map(([filename, tune]) => {
    const file = play(tune);
    const url = filename.replace(' ', '-');
    writeFileSync(join(folder, url), file);
    return { url, filename, size: file.length };
  });
