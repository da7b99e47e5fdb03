import { finished } from 'node:stream';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import type { HttpBindings } from '@hono/node-server';
import type { Context } from 'hono';
import { Refusal } from './refusal.ts';
import { sender } from './sender.ts';

/** In characters. To zip less takes the server longer than everything else about it. */
const SHORT = 4096;
/** In bytes. The longest screen gets two million, or some fifty thousand zipped. */
const MOST_UNREAD = 50 * 2 ** 20;
/** What is on its way to each person. It fills the memory until they have read it. */
const unread = new Map<string | undefined, number>();

/** Something that goes out as JSON. However many people get it, it is written once, and zipped once. */
export class Answer {
  readonly text: string;
  #zipped?: Promise<Uint8Array<ArrayBuffer>>;

  constructor(value: unknown) {
    this.text = JSON.stringify(value);
  }

  async to(context: Context) {
    const type = { 'Content-Type': 'application/json', Vary: 'Accept-Encoding' };
    const isPlain = this.text.length < SHORT || !/\bgzip\b/.test(context.req.header('Accept-Encoding') ?? '');
    const body = isPlain ? this.text : await (this.#zipped ??= promisify(gzip)(this.text) as Promise<Uint8Array<ArrayBuffer>>);
    follow(body.length, context);
    return context.body(body, 200, isPlain ? type : { ...type, 'Content-Encoding': 'gzip' });
  }
}

/** Refuses an answer to whoever asks for more and more, and reads none of it: that would end the server. */
function follow(size: number, context: Context) {
  const to = sender.getStore();
  const add = (more: number) => unread.set(to, (unread.get(to) ?? 0) + more);
  if ((unread.get(to) ?? 0) > MOST_UNREAD) throw new Refusal(413, 'This is too much at once.');
  add(size);
  finished((context.env as HttpBindings).outgoing, () => add(-size));
}
