import type { Datasource } from '../definition/app.ts';

/** A table whose records lie behind an outside service, which the database server calls for the app. */
export const isExternalCollection = ({ datasource, tableId }: { readonly datasource?: Datasource; readonly tableId?: string }) =>
  datasource?.tables?.[tableId!]?.type === 'api';
