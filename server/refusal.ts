import type { ContentfulStatusCode } from 'hono/utils/http-status';

/** An answer other than the one asked for. The message is a sentence for a person: the app shows it. */
export class Refusal extends Error {
  readonly status: ContentfulStatusCode;
  /** The reply's body, where it says more than the message. */
  readonly body: object;
  constructor(status: ContentfulStatusCode, message: string, body: object = { message }) {
    super(message);
    this.status = status;
    this.body = body;
  }
}

/** For whoever has to be signed in. */
export const signInFirst = () => new Refusal(403, 'Please sign in first.');
