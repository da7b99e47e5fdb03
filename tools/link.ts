import { datasourceId } from '../app/registry/datasource.ts';

/** A link into the app: to a screen, with the records that it is about by table id. */
export function linkTo(url: string, screen: string, records: { readonly [tableId: string]: number } = {}) {
  const params = Object.fromEntries(Object.entries(records).map(([tableId, id]) => [`${datasourceId}.${tableId}`, id]));
  return `${url}/?${new URLSearchParams({ screen, params: JSON.stringify(params) })}`;
}
