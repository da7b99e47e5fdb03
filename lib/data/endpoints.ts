import { type Datasource, type Endpoint, endpointTypes } from '../definition/app.ts';
import type { Id } from './state.ts';

/** What an outside service is asked through: the endpoint that is named, else the usual one for a record or a list. The database server has none. */
export function getEndpoint(datasource?: Datasource, collectionId?: string, endpointId?: string, id?: Id | null): Endpoint | undefined {
  const endpoints = datasource?.collections?.[collectionId!]?.endpoints ?? [];
  const usual = (type: string) => {
    const first = endpoints.find(endpoint => endpoint.type === type);
    return first?.enabled ? first : undefined;
  };
  return endpoints.find(endpoint => endpoint.id === endpointId) ?? (id ? usual(endpointTypes.DETAIL) : undefined) ?? usual(endpointTypes.LIST);
}

export const getEndpointMethod = (endpoint?: Endpoint) => (endpoint?.method ?? 'GET').toUpperCase();
