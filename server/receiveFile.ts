import { Refusal } from './refusal.ts';

const LARGEST = 50 * 2 ** 20;

export type Body = AsyncIterable<Uint8Array> | Iterable<Uint8Array>;

/**
 * Reads a file that comes in base64, and gives its size. Each piece is written as it arrives: a whole file would take many times its size in
 * memory, and a few dozen at once would end the server.
 */
export async function receiveFile(body: Body, write: (bytes: Uint8Array) => Promise<unknown>): Promise<number> {
  let [rest, size] = ['', 0];
  async function keep(base64: string) {
    if (!/^[\w+/-]*={0,2}$/.test(base64)) throw new Refusal(400, 'This file arrived damaged. Please try again.');
    const bytes = Buffer.from(base64, 'base64');
    size += bytes.length;
    if (size > LARGEST) throw new Refusal(413, 'This file is too large. It can have up to 50 MB.');
    await write(bytes);
  }
  async function read(chunk: Uint8Array) {
    const text = rest + Buffer.from(chunk).toString('latin1');
    // Four signs make three bytes.
    const whole = text.length - (text.length % 4);
    rest = text.slice(whole);
    await keep(text.slice(0, whole));
  }

  let fault: unknown;
  try {
    // What is refused is heard to its end, too: who is cut off while sending never reads the answer.
    for await (const chunk of body) if (!fault) await read(chunk).catch(error => (fault = error));
  } catch {
    // Whoever sent it has gone.
    fault = new Refusal(400, 'The request could not be read.');
  }
  if (fault) throw fault;
  await keep(rest);
  return size;
}
