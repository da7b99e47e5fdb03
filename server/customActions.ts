import type { Access } from './access.ts';
import type { Services } from './services.ts';

export interface ActionRun {
  readonly services: Services;
  /** The records as whoever runs the action reaches them. */
  readonly access: Access;
  /** Texts by input id. */
  readonly inputs: { readonly [inputId: string]: string };
  /** The server's address, as the app knows it. */
  readonly url: string;
}

export interface ActionResult {
  /** By output name. */
  readonly data?: { readonly [output: string]: unknown };
  /** The rest of a long job, after the answer. */
  readonly later?: () => Promise<void>;
}

/** What the server does by itself when the app asks for it, by id. Each runs in one transaction. */
export type CustomActions = { readonly [id: string]: (run: ActionRun) => ActionResult };
