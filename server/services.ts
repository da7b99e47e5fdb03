import type { AppDefinition } from '../lib/definition/app.ts';
import type { CustomActions } from './customActions.ts';
import type { Database } from './database/database.ts';
import type { Records } from './database/records.ts';
import type { Table } from './database/tables.ts';
import type { Pushes } from './pushes.ts';
import type { Rules } from './rules.ts';
import type { Sessions } from './sessions.ts';

/** What the server reads of an app definition. */
export type Definition = Pick<AppDefinition, 'id' | 'name' | 'datasources'> & Partial<Pick<AppDefinition, 'components'>>;

/** What every route works with. */
export interface Services {
  readonly definition: Definition;
  /** Where everything lies that has to last. */
  readonly folder: string;
  /** The folder of the files that people add. */
  readonly uploads: string;
  readonly database: Database;
  readonly records: Records;
  /** The accounts. */
  readonly users?: Table;
  readonly sessions: Sessions;
  readonly pushes: Pushes;
  /** Without rules everybody may do everything. */
  readonly rules?: Rules;
  readonly identify?: Identify;
  readonly actions: CustomActions;
}

/** Checks the word of an outside sign-in service, and says whose account it opens. */
export type Identify = (request: { readonly [member: string]: unknown }) => Promise<
  | {
      readonly email: string;
      /** What the app reads from the session's token besides the account's id. */
      readonly payload?: { readonly id?: string; readonly authToken?: string };
      readonly retcode?: number;
    }
  | undefined
>;
