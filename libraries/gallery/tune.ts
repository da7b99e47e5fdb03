const RATE = 8000;
const notes = [262, 330, 392, 523, 392, 330];

/** A little tune of so many seconds, as the address of a sound file. */
export function tune(seconds: number) {
  const samples = Uint8Array.from({ length: seconds * RATE }, (_, i) => {
    const time = i / RATE;
    const note = notes[Math.floor(time * 2) % notes.length]!;
    return 128 + 40 * Math.sin(2 * Math.PI * note * time) * (1 - ((time * 2) % 1));
  });
  const header = new DataView(new ArrayBuffer(44));
  const text = (at: number, word: string) => [...word].forEach((letter, i) => void header.setUint8(at + i, letter.charCodeAt(0)));
  text(0, 'RIFF');
  header.setUint32(4, 36 + samples.length, true);
  text(8, 'WAVEfmt ');
  header.setUint32(16, 16, true);
  header.setUint16(20, 1, true);
  header.setUint16(22, 1, true);
  header.setUint32(24, RATE, true);
  header.setUint32(28, RATE, true);
  header.setUint16(32, 1, true);
  header.setUint16(34, 8, true);
  text(36, 'data');
  header.setUint32(40, samples.length, true);
  const bytes = [...new Uint8Array(header.buffer), ...samples];
  return `data:audio/wav;base64,${btoa(bytes.map(byte => String.fromCharCode(byte)).join(''))}`;
}
