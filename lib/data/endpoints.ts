import type { Datasource, Endpoint } from '../definition/app.ts';

/** Nothing for the tables of the database server. */
export const getEndpoint = (datasource: Datasource | undefined, collectionId?: string, endpointId?: string): Endpoint | undefined =>
  datasource?.collections?.[collectionId!]?.endpoints.find(endpoint => endpoint.id === endpointId);

export const getEndpointMethod = (endpoint?: Endpoint) => endpoint?.method ?? 'GET';
