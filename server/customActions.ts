import type { Access } from './access.ts';
import type { Services } from './services.ts';

export interface ActionRun {
  readonly services: Services;
  /** The records as whoever runs the action reaches them. */
  readonly access: Access;
  /** Texts by input id. */
  readonly inputs: { readonly [inputId: string]: string };
}

/** By output name. */
export type Outputs = { readonly [output: string]: unknown };

/** What the server does by itself when the app asks for it, by id. It is done when the answer goes out. */
export type CustomActions = { readonly [id: string]: (run: ActionRun) => Outputs | Promise<Outputs> };
