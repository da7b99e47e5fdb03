import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import type { Context } from 'hono';

/** In characters. To zip less takes the server longer than everything else about it. */
const SHORT = 4096;

/** Something that goes out as JSON. However many people get it, it is written once, and zipped once. */
export class Answer {
  readonly text: string;
  #zipped?: Promise<Uint8Array<ArrayBuffer>>;

  constructor(value: unknown) {
    this.text = JSON.stringify(value);
  }

  async to(context: Context) {
    const type = { 'Content-Type': 'application/json', Vary: 'Accept-Encoding' };
    if (this.text.length < SHORT || !/\bgzip\b/.test(context.req.header('Accept-Encoding') ?? '')) return context.body(this.text, 200, type);
    this.#zipped ??= promisify(gzip)(this.text) as Promise<Uint8Array<ArrayBuffer>>;
    return context.body(await this.#zipped, 200, { ...type, 'Content-Encoding': 'gzip' });
  }
}
