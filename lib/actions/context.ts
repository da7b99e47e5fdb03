import type { Standpoint } from '../data/place.ts';
import type { Services } from '../data/services.ts';
import type { ScreenDefinition } from '../definition/screen.ts';

/** From where an action list is run: what it reads, and whom it tells. */
export interface ActionContext extends Standpoint {
  readonly services: Services;
  readonly component: ScreenDefinition;
  /** The screen fetches its records again. */
  readonly setDirty: () => void;
  /** The screen runs it by itself. */
  readonly screen?: boolean;
  /** What a library component called its action function with. */
  readonly getActionArguments?: (index: number) => unknown;
  /** A form's key for its one submit, so that a second try after a lost reply doesn't make a second record. */
  readonly idempotencyKey?: string;
}
