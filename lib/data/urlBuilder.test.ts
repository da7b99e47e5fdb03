import { expect, test } from 'vitest';
import { apiURL, buildURL, normalizeURL } from './urlBuilder.ts';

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

const endpoint = (type: string, url?: string) => ({ id: type, type, enabled: true, url });
const endpoints = [endpoint('list'), endpoint('detail'), endpoint('find', '/by/:name/:gap'), endpoint('all', 'all')];
test.each([
  ['https://x.example/', { collectionId: 'c' }, 'https://x.example/users/'],
  ['https://x.example', { collectionId: 'c', id: 7 }, 'https://x.example/users/7'],
  ['https://x.example/', { collectionId: 'c', id: 'a/b' }, 'https://x.example/users/a%2Fb'],
  ['https://x.example/', { collectionId: 'c', endpointId: 'find', apiParams: { name: 'ann' } }, 'https://x.example/by/ann/'],
  ['https://x.example', { collectionId: 'c', endpointId: 'all' }, 'https://x.example/all'],
  ['https://x.example/', { collectionId: 'other' }, undefined],
])('at %s, %j is %s', (baseURL, asked, url) =>
  expect(apiURL({ datasource: { baseURL, collections: { c: { baseURL: 'users', endpoints } } }, ...asked })).toBe(url),
);

test.each([
  ['x.example/a b+c', 'https://x.example/a%20b%20c'],
  ['x.example:8080', 'https://x.example:8080'],
  ['Https://x.example/a b', 'Https://x.example/a%20b'],
  ['mailto:ann@x.example?subject=a b', 'mailto:ann@x.example?subject=a b'],
  ['', ''],
])('the link %j opens as %j', (url, full) => expect(normalizeURL(url)).toBe(full));
