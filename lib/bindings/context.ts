import type { Read } from '../data/remember.ts';
import type { Services } from '../data/services.ts';
import type { Standpoint } from '../data/standpoint.ts';
import type { Id } from '../data/state.ts';

/** All that an evaluation may look at. */
export interface Context extends Standpoint {
  readonly read: Read;
  readonly services: Services;
  /** The object or binding being evaluated: it names the records that the screen fetched for it. */
  readonly objectId?: string;
  /** What counts as "now". A screen plans all its requests with the same time. Otherwise a list "from now on" would be asked for again at every evaluation. */
  readonly now?: Date;
  /** For an action, an input gives its final value. */
  readonly isAction?: boolean;
  readonly run?: Run;
  /** Called when a value is missing that may still be on its way. */
  readonly onMissing?: () => void;
  /** Called when a list still holds the records that an earlier choice of the user has brought. */
  readonly onOutdated?: () => void;
}

/** What an action list has brought about so far, for the actions that follow. */
export interface Run {
  readonly getCreatedObject: (datasourceId: string, tableId: string) => Id | undefined;
  readonly getCustomActionOutput: (customActionId: string, key: string) => unknown;
  readonly getActionArguments?: (index: number) => unknown;
}
