import type { Services } from '../data/services.ts';
import type { Standpoint } from '../data/standpoint.ts';
import type { Id } from '../data/state.ts';
import type { ScreenDefinition } from '../definition/screen.ts';

/** What an action list can read, and the screen that it reports to. */
export interface ActionContext extends Standpoint {
  readonly services: Services;
  readonly component: ScreenDefinition;
  /** The screen fetches its records again, and tells then whether all could be had. */
  readonly setDirty: () => Promise<boolean>;
  /** Keeps the records on the screen as they are now, until the returned function is called. */
  readonly hold?: () => () => void;
  /** The screen runs the list by itself, without a tap. */
  readonly screen?: boolean;
  /** What a library component called its action function with. */
  readonly getActionArguments?: (index: number) => unknown;
  /** A form's key for its one submit, so that a second try after a lost reply doesn't make a second record. */
  readonly idempotencyKey?: string;
  /** What stood in a form when its button was pressed. By now its user may have left, and it is to be there again if no record can be made. */
  readonly typed?: { readonly [inputId: string]: unknown };
  /** The list continues something that is done already: a request that nobody answers is repeated until there is an answer. */
  readonly isBegun?: boolean;
  /** The records that earlier lists have created, by datasource id, "." and table id. This list adds its own. */
  readonly createdObjects?: { [key: string]: Id };
}
