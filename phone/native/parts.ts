import type { Device } from './device.ts';
import type { Engine } from './engine.ts';
import type { Views } from './views.ts';

export interface Alert {
  readonly title: string;
  readonly canCancel: boolean;
  readonly buttons: readonly string[];
  readonly press: (words: string) => void;
}

/** What the parts of a phone know of each other. */
export interface Parts {
  /** What app.json says. */
  readonly manifest: object;
  /** The link that opens the app. */
  readonly url?: string;
  readonly device: Device;
  readonly engine: Engine;
  readonly views: Views;
  readonly secrets: Map<string, string>;
  /** Of native modules, and all requests. */
  readonly calls: [name: string, given: readonly unknown[]][];
  readonly alerts: Alert[];
  /** Those that wait for an answer. */
  readonly requests: Set<object>;
  /** Answers Android's calendar, while one is open. */
  closeCalendar?: (answer: object) => void;
}
