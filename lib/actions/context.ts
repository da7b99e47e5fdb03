import type { Services } from '../data/services.ts';
import type { Standpoint } from '../data/standpoint.ts';
import type { Id } from '../data/state.ts';
import type { ScreenDefinition } from '../definition/screen.ts';

/** From where an action list is run: what it reads, and whom it tells. */
export interface ActionContext extends Standpoint {
  readonly services: Services;
  readonly component: ScreenDefinition;
  /** The screen fetches its records again, and tells then whether all could be had. */
  readonly setDirty: () => Promise<boolean>;
  /** The screen goes on showing the records as they are now, until the function that this gives is called. */
  readonly hold?: () => () => void;
  /** The screen runs it by itself. */
  readonly screen?: boolean;
  /** What a library component called its action function with. */
  readonly getActionArguments?: (index: number) => unknown;
  /** A form's key for its one submit, so that a second try after a lost reply doesn't make a second record. */
  readonly idempotencyKey?: string;
  /** The list goes on with what has been done already, so what nobody answers is asked again until somebody does. */
  readonly isBegun?: boolean;
  /** What lists before this one have created, by datasource id, "." and table id. This one adds its own. */
  readonly createdObjects?: { [key: string]: Id };
}
