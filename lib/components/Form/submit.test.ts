import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startServer } from '../../../server/start.ts';
import { ask } from '../../../server/testClient.ts';
import type { ActionContext } from '../../actions/context.ts';
import { authenticate } from '../../data/authSlice.ts';
import { fetchItem } from '../../data/dataSlice.ts';
import { getValue, setValues } from '../../data/formInputs.ts';
import type { Services } from '../../data/services.ts';
import { connectThrough, type Line } from '../../data/test/faults.ts';
import { createTestServices } from '../../data/test/services.ts';
import type { AppDefinition } from '../../definition/app.ts';
import type { FormAttributes, FormFieldDefinition } from '../../definition/form.ts';
import type { FormObject } from './fields.ts';
import { submit } from './submit.ts';

const studio = { type: 'belongsTo', tableId: 'studios' } as const;
const definition = {
  id: 'school',
  name: 'School',
  launchComponentId: 'home',
  components: {},
  libraryComponentManifests: {},
  datasources: {
    db: {
      usersTableId: 'people',
      tables: {
        studios: { fields: { name: { type: 'text' } } },
        people: { fields: { email: { type: 'text' }, password: { type: 'password' }, name: { type: 'text' }, studio: { type: studio } } },
        classes: {
          fields: { name: { type: 'text' }, length: { type: 'number' }, active: { type: 'boolean' }, email: { type: 'text' }, studio: { type: studio } },
        },
      },
    },
  },
} as const satisfies AppDefinition;

let server: Awaited<ReturnType<typeof startServer>>;
let line: Line;
let services: Services;
let context: ActionContext;
const alert = vi.fn();

beforeEach(async () => {
  const ann = { email: 'ann@school.example', password: 'secret', name: 'Ann', studio: 1 };
  server = await startServer({ definition, records: { studios: [{ name: 'North' }], people: [ann] } });
  line = await connectThrough(server.url);
  alert.mockClear();
  services = createTestServices(line.url, definition, { alert });
  const { dispatch, getState } = services.getStore();
  dispatch({ type: 'REPLACE_ROUTES', routes: [{ target: 'home' }] });
  await dispatch(authenticate(line.url, 'db', ann));
  context = { route: getState().routes[0]!, services, component: { id: 'home', name: 'Home', layout: { body: [], fixed: [] } }, setDirty() {} };
});
afterEach(async () => {
  line.close();
  await server.close();
});

const field = (fieldId: string, type: FormFieldDefinition['type'] = 'text', more?: object): FormFieldDefinition => ({
  fieldId,
  type,
  requiredText: 'This field is required.',
  ...more,
});
const formOf = (attributes: Partial<FormAttributes>): FormObject => ({
  id: 'form',
  type: 'form',
  attributes: { collection: { datasourceId: 'db', tableId: 'classes' }, reference: 'new', fields: [], submitButton: {}, ...attributes },
});
/** Types into the fields, by their ids, and submits. */
async function send(form: FormObject, typed: { readonly [fieldId: string]: unknown }, record?: Parameters<typeof submit>[1]) {
  const { dispatch } = services.getStore();
  dispatch(setValues(context.route.key, Object.fromEntries(Object.entries(typed).map(([id, value]) => [`form-${id}`, value]))));
  return submit(form, record, context);
}
const stored = async (table: string) => (await ask(`${server.url}/databases/db/tables/${table}`)).data;

const user = { type: 'data', dataType: 'object', datasourceId: 'db', tableId: 'people', selector: { type: 'CURRENT_USER_SELECTOR' } } as const;
const ownStudio = { type: 'belongsToRelation', dataType: 'object', datasourceId: 'db', tableId: 'studios', fieldId: 'studio', source: user } as const;

test('a creation brings its hidden values along, also when their records were not here yet', async () => {
  const form = formOf({
    fields: [field('name'), field('length', 'number'), field('active', 'boolean')],
    hiddenFields: [{ fieldId: 'studio', value: ownStudio }],
  });
  expect(await send(form, { name: 'Ballet', length: '45' })).toEqual([]);
  expect(await stored('classes')).toMatchObject([{ name: 'Ballet', length: 45, active: null, studio: 1 }]);
  expect(getValue(services.getStore().getState(), context.route.key, 'form-name')).toBeUndefined();
});

test('without the records of its hidden values nothing is saved', async () => {
  const form = formOf({ fields: [field('name')], hiddenFields: [{ fieldId: 'studio', value: ownStudio }] });
  line.fault = call => (call.startsWith('GET') ? 'unreachable' : undefined);
  expect(await send(form, { name: 'Ballet' })).toEqual([{ id: 'form', message: 'Action Cannot Be Completed' }]);
  expect(await stored('classes')).toEqual([]);
});

test('a second try after a lost reply makes no second record, and brings what was corrected meanwhile', async () => {
  const form = formOf({ fields: [field('name')] });
  let creations = 0;
  line.fault = call => (call === 'POST /databases/db/tables/classes' && ++creations === 2 ? 'reply lost' : undefined);
  await send(form, { name: 'Balet' });
  expect(await stored('classes')).toHaveLength(1);
  await send(form, { name: 'Ballet' });
  expect(await stored('classes')).toMatchObject([{ name: 'Ballet' }]);
  await send(form, { name: 'Jazz' });
  expect(await stored('classes')).toHaveLength(2);
});

test('an update leaves a password alone that was not typed', async () => {
  const form = formOf({
    collection: { datasourceId: 'db', tableId: 'people' },
    reference: user,
    fields: [field('name'), field('email'), field('password', 'password')],
  });
  const { dispatch, getState } = services.getStore();
  await dispatch(fetchItem(line.url, { datasourceId: 'db', tableId: 'people', id: 1 }));
  expect(await send(form, { name: 'Anna', email: 'ann@school.example' }, getState().data.tables.people![1])).toEqual([]);
  expect(await stored('people')).toMatchObject([{ name: 'Anna' }]);
  await dispatch(authenticate(server.url, 'db', { email: 'ann@school.example', password: 'secret' }));
});

const required = 'This field is required.';
test.each<[string, FormFieldDefinition, unknown, readonly object[]]>([
  ['a required text that is empty', field('name', 'text', { required: true }), '', [{ id: 'form-name', message: required }]],
  ['a required box without a tick', field('active', 'boolean', { required: true }), false, [{ id: 'form-active', message: required }]],
  ['a required 0', field('length', 'number', { required: true }), '0', []],
  ['a text that the server takes for no number', field('length', 'number'), '-', [{ id: 'form-length', message: expect.any(String) }]],
  ['an e-mail address that is none', field('email'), 'ann@', [{ id: 'form-email' }]],
  ['no e-mail address, even where it is not required', field('email'), undefined, [{ id: 'form-email', message: required }]],
])('%s', async (_, one, typed, errors) => {
  expect(await send(formOf({ fields: [one] }), { [one.fieldId]: typed })).toEqual(errors);
});

test('a sign-in that fails keeps what was typed', async () => {
  const form = formOf({ collection: { datasourceId: 'db', tableId: 'people' }, reference: 'login', fields: [field('email'), field('password', 'password')] });
  await send(form, { email: 'ann@school.example', password: 'wrong' });
  expect(alert).toHaveBeenCalledOnce();
  expect(getValue(services.getStore().getState(), context.route.key, 'form-email')).toBe('ann@school.example');
});
