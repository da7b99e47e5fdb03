import { expect, test } from 'vitest';
import { apiURL, buildURL, decodeURL, getEndpointURL, joinURL, normalizeURL, parametrizeURL } from './urlBuilder.ts';

const at = { datasourceId: 'db', tableId: 'notes' };
const always = 'imageMeta=true&evaluateBindings=true';

test.each([
  [{ ...at, id: 7, includes: ['a', 'b'], limit: 5, sort: 'x' }, `/databases/db/tables/notes/7?${always}&include=a%2Cb`],
  [{ ...at, limit: 0, offset: 0 }, `/databases/db/tables/notes?${always}&include=`],
  [{ ...at, offset: 20, sort: '-x' }, `/databases/db/tables/notes?${always}&include=&sort=-x&offset=20`],
  [{ ...at, id: 1, appVersion: '1.2', validateMode: true }, `/databases/db/tables/notes/1?${always}&version=1.2&validateMode=true`],
  [{ ...at, id: 1, fieldId: 'tags', other: { tableId: 'tags', id: 2 } }, `/databases/db/tables/notes/1/tags/tags/2?${always}`],
  [{ ...at, id: '../../sessions', bindingIds: [] }, `/databases/db/tables/notes/..%2F..%2Fsessions?bindingIds=&${always}`],
  [{ ...at, id: 1, auth: [{ value: 'a b' }] }, `/databases/db/tables/notes/1?${always}&auth%5B0%5D%5Bvalue%5D=a%20b`],
])('asks for %j', (options, url) => expect(buildURL('', options)).toBe(url));

test('the address of an outside endpoint', () => {
  const endpoint = (type: string, more = {}) => ({ id: type, type, enabled: true, ...more });
  const datasource = {
    baseURL: 'https://x.example/',
    collections: { c: { baseURL: 'users', endpoints: [endpoint('list'), endpoint('detail'), endpoint('find', { url: '/by/:name/:gap' })] } },
  };
  expect(apiURL({ datasource, collectionId: 'c' })).toBe('https://x.example/users/');
  expect(apiURL({ datasource, collectionId: 'c', id: 'a/b' })).toBe('https://x.example/users/a%2Fb');
  expect(apiURL({ datasource, collectionId: 'c', endpointId: 'find', apiParams: { name: 'ann' } })).toBe('https://x.example/by/ann/');
  expect(apiURL({ datasource, collectionId: 'other' })).toBeUndefined();
  expect(getEndpointURL({ baseURL: 'users' }, { type: 'detail' })).toBe('/users/:id');
  expect(parametrizeURL('/users/:id/:gap', { id: 7 })).toBe('/users/7/');
  expect([joinURL('base/', '/users/7'), joinURL('base', 'users')]).toEqual(['base/users/7', 'base/users']);
});

test.each([
  ['x.example/a b+c', 'https://x.example/a%20b%20c'],
  ['x.example:8080', 'https://x.example:8080'],
  ['Https://x.example/a b', 'Https://x.example/a%20b'],
  ['mailto:ann@x.example?subject=a b', 'mailto:ann@x.example?subject=a b'],
  ['', ''],
])('the link %j opens as %j', (url, full) => expect(normalizeURL(url)).toBe(full));

test('a plus sign in a query is a blank', () => expect(decodeURL('a+b%2Fc')).toBe('a b/c'));
