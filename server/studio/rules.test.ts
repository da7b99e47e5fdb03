import { afterAll, beforeAll, expect, test } from 'vitest';
import { datasource, datasourceId } from '../../app/registry/datasource.ts';
import { schema } from '../../app/registry/schema.ts';
import { encodeColumnFilter } from '../../lib/definition/query.ts';
import { startServer } from '../start.ts';
import { ask, query, where } from '../testClient.ts';
import { type FieldKey, fieldId, fieldsOf, type TableKey, type Values } from './keys.ts';
import { rules } from './rules.ts';
import { Draft } from './sample/draft.ts';

const draft = new Draft();
const [north, south] = ['N1', 'S1'].map(code =>
  draft.add('Studios', { Name: 'Same Name', OrganizationCode: code, Email: `${code}@x.example`, Active: true }),
) as [number, number];
const person = (name: string, values: Values<'Users'>) =>
  draft.add('Users', { Email: `${name}@x.example`, Password: 'p', CompanyCode: 'N1', Studio: north, Approved: true, ...values });
const people = {
  owner: person('owner', { IsOwner: true }),
  admin: person('admin', { IsAdmin: true }),
  staff: person('staff', { IsStaff: true }),
  parent: person('parent', {}),
  waiting: person('waiting', { Approved: null }),
  portal: person('portal', { IsPortalUser: true }),
  stranger: person('stranger', { Studio: south, CompanyCode: 'S1', IsOwner: true }),
  mover: person('mover', { IsAdmin: true }),
};
const ours = draft.add('Classes', { NameOfClassGroup: 'Ours', Studio: north });
const theirs = draft.add('Classes', { NameOfClassGroup: 'Theirs', Studio: south });
const [ourDance, theirDance] = [north, south].map(Studio => draft.add('Dances', { NameOfDance: 'Dance', Studio })) as [number, number];
const ourEntry = draft.add('LineUpEntries', { PerformerName: 'A', Dance: ourDance });
const theirEntry = draft.add('LineUpEntries', { PerformerName: 'B', Dance: theirDance });
const size = draft.add('TShirtSizes', { Name: 'M' });
const theirStudent = draft.add('Students', { TShirtSize: size, Studio: south });

type Who = keyof typeof people | 'nobody';
let server: Awaited<ReturnType<typeof startServer>>;
const tokens: { [who: string]: string } = {};
beforeAll(async () => {
  server = await startServer({ definition: { id: 'studio', name: 'Studio', datasources: { [datasourceId]: datasource } }, rules, records: draft.content });
  for (const who of Object.keys(people))
    tokens[who] = (await ask(`${server.url}/databases/${datasourceId}/sessions`, { email: `${who}@x.example`, password: 'p' })).data.token;
});
afterAll(() => server.close());

const table = (key: TableKey, rest = '') => `${server.url}/databases/${datasourceId}/tables/${schema[key].id}${rest}`;
const as = (who: Who, method: string, key: TableKey, rest: string | number = '', fields?: object) =>
  ask(table(key, rest ? `/${rest}` : ''), fields, { method, token: tokens[who] });
const write = <K extends TableKey>(key: K, values: Values<K>) => fieldsOf(key, values);
const link = <K extends TableKey>(id: number, key: K, field: FieldKey<K>) => `${id}/${fieldId(key, field)}`;

const cases: readonly (readonly [who: Who, what: string, allowed: boolean, Parameters<typeof as> extends [any, ...infer Request] ? Request : never])[] = [
  ['nobody', 'reads a class', false, ['GET', 'Classes', ours]],
  ['nobody', 'lists the accounts', false, ['GET', 'Users']],
  ['nobody', 'makes a class', false, ['POST', 'Classes', '', write('Classes', { Studio: north })]],
  ['nobody', 'signs up', true, ['POST', 'Users', '', write('Users', { Email: 'new@x.example', Password: 'p' })]],
  ['nobody', 'signs up as approved', false, ['POST', 'Users', '', write('Users', { Email: 'a@x.example', Approved: true })]],
  ['nobody', 'signs up as owner', false, ['POST', 'Users', '', write('Users', { Email: 'b@x.example', IsOwner: true })]],
  ['nobody', 'signs up into a studio without its code', false, ['POST', 'Users', '', write('Users', { Email: 'c@x.example', Studio: north })]],

  ['nobody', 'signs up for the portal', true, ['POST', 'Users', '', write('Users', { Email: 'd@x.example', IsPortalUser: true })]],

  ['waiting', 'reads the own account', true, ['GET', 'Users', people.waiting]],
  ['waiting', 'changes the own phone number', true, ['PUT', 'Users', people.waiting, write('Users', { PhoneNumber: '1' })]],
  ['waiting', 'reads the own studio', true, ['GET', 'Studios', north]],
  ['waiting', 'changes the own studio', false, ['PUT', 'Studios', north, write('Studios', { Name: 'Mine' })]],
  ['waiting', 'reads a class', false, ['GET', 'Classes', ours]],
  ['waiting', 'makes a class', false, ['POST', 'Classes', '', write('Classes', { Studio: north })]],
  ['waiting', 'reads a colleague', false, ['GET', 'Users', people.owner]],
  ['waiting', 'approves the own account', false, ['PUT', 'Users', people.waiting, write('Users', { Approved: true })]],
  ['portal', 'reads a class', false, ['GET', 'Classes', ours]],
  ['portal', 'leaves the portal', false, ['PUT', 'Users', people.portal, write('Users', { IsPortalUser: null })]],

  ['parent', 'reads a class', true, ['GET', 'Classes', ours]],
  ['parent', 'changes a class', true, ['PUT', 'Classes', ours, write('Classes', { Location: 'A' })]],
  ['parent', 'reads what belongs to a dance', true, ['GET', 'LineUpEntries', ourEntry]],
  ['parent', 'makes what belongs to a dance', true, ['POST', 'LineUpEntries', '', write('LineUpEntries', { Dance: ourDance })]],
  ['parent', 'makes a class for no studio', false, ['POST', 'Classes', '', write('Classes', { NameOfClassGroup: 'Lost' })]],
  ['parent', 'reads the sizes', true, ['GET', 'TShirtSizes', size]],
  ['parent', "changes everybody's sizes", false, ['DELETE', 'TShirtSizes', size]],
  ['parent', 'deletes the studio', false, ['DELETE', 'Studios', north]],
  ['parent', "reads another studio's class", false, ['GET', 'Classes', theirs]],
  ['parent', "changes another studio's class", false, ['PUT', 'Classes', theirs, {}]],
  ['parent', "deletes another studio's class", false, ['DELETE', 'Classes', theirs]],
  ['parent', "reads what belongs to another studio's dance", false, ['GET', 'LineUpEntries', theirEntry]],
  ['parent', 'gives a class to another studio', false, ['PUT', 'Classes', ours, write('Classes', { Studio: south })]],
  ['parent', "names another studio's dance", false, ['POST', 'LineUpEntries', '', write('LineUpEntries', { Dance: theirDance })]],
  ['parent', "links another studio's dance", false, ['POST', 'Classes', link(ours, 'Classes', 'Dances'), { tableId: schema.Dances.id, id: theirDance }]],
  ['parent', "reads another studio's account", false, ['GET', 'Users', people.stranger]],

  ['parent', 'becomes admin', false, ['PUT', 'Users', people.parent, write('Users', { IsAdmin: true })]],
  ['parent', 'approves somebody', false, ['PUT', 'Users', people.waiting, write('Users', { Approved: true })]],
  ['parent', "takes the owner's rights", false, ['PUT', 'Users', people.owner, write('Users', { IsOwner: null })]],
  ['parent', "sets the owner's password", false, ['PUT', 'Users', people.owner, write('Users', { Password: 'x' })]],
  ['parent', "changes the owner's address", false, ['PUT', 'Users', people.owner, write('Users', { Email: 'x@x.example' })]],
  ['parent', 'deletes the owner', false, ['DELETE', 'Users', people.owner]],
  ['staff', 'makes event staff', true, ['PUT', 'Users', people.parent, write('Users', { IsEventStaff: true })]],
  ['staff', 'makes an assistant', false, ['PUT', 'Users', people.parent, write('Users', { IsAssistant: true })]],
  ['staff', 'becomes event staff', false, ['PUT', 'Users', people.staff, write('Users', { IsEventStaff: true })]],
  ['admin', 'makes an assistant', true, ['PUT', 'Users', people.parent, write('Users', { IsAssistant: true })]],
  ['admin', 'blocks somebody', true, ['PUT', 'Users', people.parent, write('Users', { Approved: null, CompanyCode: 'x' })]],
  ['admin', 'approves somebody', true, ['PUT', 'Users', people.parent, write('Users', { Approved: true, CompanyCode: 'N1' })]],
  ['admin', 'becomes owner', false, ['PUT', 'Users', people.admin, write('Users', { IsOwner: true })]],
  ['admin', 'moves somebody to another studio', false, ['PUT', 'Users', people.parent, write('Users', { Studio: south, CompanyCode: 'S1' })]],
  ['stranger', "approves another studio's people", false, ['PUT', 'Users', people.waiting, write('Users', { Approved: true })]],

  ['mover', 'joins a studio without its code', false, ['PUT', 'Users', people.mover, write('Users', { Studio: south })]],
  ['mover', 'joins a studio with a wrong code', false, ['PUT', 'Users', people.mover, write('Users', { Studio: south, CompanyCode: 'N1' })]],
  ['mover', 'joins a studio from its end', false, ['POST', 'Studios', link(south, 'Studios', 'Users'), { tableId: schema.Users.id, id: people.mover }]],
];

test.each(cases)('%s %s: %s', async (who, _, allowed, request) => {
  const { status, data } = await as(who, ...request);
  expect(status, JSON.stringify(data)).toBe(allowed ? (request[0] === 'POST' && !String(request[2]).includes('/') ? 201 : 200) : 403);
});

test('each list holds the own studio only', async () => {
  const names = async (who: Who, key: TableKey) => (await as(who, 'GET', key)).data.map((record: { id: number }) => record.id);
  expect(await names('owner', 'Classes')).toEqual([ours]);
  expect(await names('stranger', 'Classes')).toEqual([theirs]);
  expect(await names('stranger', 'Users')).toEqual([people.stranger]);
  expect(await names('waiting', 'Classes')).toEqual([]);
  expect(await names('waiting', 'Users')).toEqual([people.waiting]);
});

const shirt = fieldId('Students', 'TShirtSize');
const isSouth = { fieldId: fieldId('Students', 'Studio'), tableId: schema.Studios.id, id: south };
const related = (filter: object) => ({ filter: JSON.stringify({ fieldId: shirt, tableId: schema.Students.id, ...filter }) });
test.each([
  ['a relation', related({ id: theirStudent })],
  ['a relation of a relation', related({ through: isSouth })],
  ['a condition on a list', where(shirt, 'listContains', theirStudent)],
  ['a condition on an empty list', where(shirt, 'listNotContains')],
])("what all studios share doesn't tell of another studio's people: %s", async (_, parameters) => {
  const sizes = async (who: Who) => (await ask(table('TShirtSizes', query(parameters)), undefined, { token: tokens[who] })).data;
  expect(await sizes('stranger')).toMatchObject([{ id: size }]);
  expect(await sizes('parent')).toEqual([]);
});

test('what is out of reach is not counted', async () => {
  const count = async (who: Who, key: TableKey, field: string) =>
    (await ask(table(key, query({ counts: field })), undefined, { token: tokens[who] })).data[0][`${field}_count`];
  expect(await count('stranger', 'TShirtSizes', shirt)).toBe(1);
  expect(await count('parent', 'TShirtSizes', shirt)).toBe(0);
  const classes = fieldId('Studios', 'Classes');
  expect(await count('parent', 'Studios', classes)).toBeGreaterThan(0);
  expect(await count('waiting', 'Studios', classes)).toBe(0);
});

test('a studio is found by its exact code, and shows its face only', async () => {
  const code = fieldId('Studios', 'OrganizationCode');
  const search = async (who: Who, type: string, value: string, more = {}) =>
    (await ask(table('Studios', query({ ...where(code, type, value), ...more })), undefined, { token: tokens[who] })).data;
  const [found, ...others] = await search('waiting', '==', 'S1');
  expect(others).toEqual([]);
  expect(found).toMatchObject(fieldsOf('Studios', { id: south, Name: 'Same Name', OrganizationCode: 'S1' }));
  expect(found).not.toHaveProperty(fieldId('Studios', 'Email'));
  for (const [type, value] of [
    ['==', ''],
    ['==', 's1'],
    ['contains', 'S'],
    ['!=', 'N1'],
  ] as const)
    expect(await search('waiting', type, value)).toEqual([]);
  // Found or not would tell what it doesn't show.
  const hidden = { field: fieldId('Studios', 'Email'), type: 'contains', value: 'x' };
  expect(await search('waiting', '==', 'S1', { column_filter: encodeColumnFilter([[{ field: code, type: '==', value: 'S1' }, hidden]]) })).toEqual([]);
  expect(await search('waiting', '==', 'S1', { filter: JSON.stringify({ fieldId: isSouth.fieldId, tableId: schema.Students.id, id: theirStudent }) })).toEqual(
    [],
  );
});

test('who joins another studio leaves the rights of the former one behind', async () => {
  const { status, data } = await as('mover', 'PUT', 'Users', people.mover, write('Users', { Studio: south, CompanyCode: 'S1' }));
  expect(status).toBe(200);
  expect(data).toMatchObject(fieldsOf('Users', { Studio: south, Approved: null, IsAdmin: null }));
  expect((await as('mover', 'GET', 'Studios', south)).status).toBe(200);
  expect((await as('mover', 'GET', 'Classes', theirs)).status).toBe(403);
  expect((await as('mover', 'GET', 'Classes', ours)).status).toBe(403);
});
