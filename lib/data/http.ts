import { compareClocks } from './clock.ts';

export interface Reply<T = any> {
  readonly status: number;
  readonly data: T;
}

/** A call that did not succeed. Without a `response`, nobody answered. */
export class RequestError extends Error {
  /** Out of sight of the console: a reply may tell what people have typed. */
  readonly #response?: Reply;
  constructor(message: string, response?: Reply) {
    super(message);
    this.#response = response;
  }
  get response(): Reply | undefined {
    return this.#response;
  }
}

/** Nothing when nobody has answered. */
export const statusOf = (error: unknown) => (error as RequestError).response?.status;

/** Nobody has answered. A gateway may say so for a server that doesn't. */
export const isSilence = (error: unknown) => error instanceof RequestError && [undefined, 502, 503, 504].includes(statusOf(error));

export const PATIENCE = 20_000;

export interface Call {
  readonly method?: string;
  /** Goes as JSON. */
  readonly data?: unknown;
  /** Goes as it is. */
  readonly body?: string;
  readonly headers?: { readonly [name: string]: string };
  /** To a service that isn't the app's own: it may answer with a web page, and its clock says nothing. */
  readonly isOutside?: boolean;
  /** Milliseconds after which nobody is expected to answer any more. */
  readonly patience?: number;
}

/** One HTTP call. It fails for every status but 200 to 299. */
export async function send(url: string, { method = 'GET', data, body, headers, isOutside, patience = PATIENCE }: Call = {}): Promise<Reply> {
  let reply: Reply;
  const asked = Date.now();
  try {
    const response = await fetch(url, {
      method: method.toUpperCase(),
      headers: { ...(data !== undefined && { 'Content-Type': 'application/json' }), ...headers },
      body: body ?? JSON.stringify(data),
      signal: AbortSignal.timeout(patience),
    });
    // The sign-in page of a Wi-Fi, or what a proxy shows while the server is away: somebody else answers in its name. Only what is too large for
    // a proxy will never get past it.
    const isPage = response.headers.get('Content-Type')?.includes('html') && response.status !== 413;
    if (isPage && !isOutside) throw Error('A web page came in its place');
    // What was only read may come from a cache, with an old date.
    if (!isOutside && method !== 'GET') compareClocks(asked, response.headers.get('Date'));
    const text = await response.text();
    const isJSON = text !== '' && response.headers.get('Content-Type')?.includes('json');
    reply = { status: response.status, data: isJSON ? JSON.parse(text) : text };
  } catch (error) {
    throw new RequestError(`No answer: ${(error as Error).message}`);
  }
  if (reply.status < 200 || reply.status > 299) throw new RequestError(`Answered with ${reply.status}`, reply);
  return reply;
}
