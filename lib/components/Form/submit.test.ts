import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startServer } from '../../../server/start.ts';
import { ask } from '../../../server/testClient.ts';
import type { ActionContext } from '../../actions/context.ts';
import { authenticate, logout } from '../../data/authSlice.ts';
import { fetchItem } from '../../data/dataSlice.ts';
import { getValue, setDefaultValues, setValues } from '../../data/formInputs.ts';
import type { Services } from '../../data/services.ts';
import { connectThrough, type Line } from '../../data/test/faults.ts';
import { createTestServices } from '../../data/test/services.ts';
import { getCurrentToast } from '../../data/toasts.ts';
import type { AppDefinition } from '../../definition/app.ts';
import type { FormAttributes, FormFieldDefinition } from '../../definition/form.ts';
import { choosing } from '../../platform/choosing.ts';
import { INCOMPLETE } from '../DatePicker/dates.ts';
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
        seasons: { fields: { start: { type: 'dateOnly' }, end: { type: 'dateOnly' } } },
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
  context = { route: getState().routes[0]!, services, component: { id: 'home', name: 'Home', layout: { body: [], fixed: [] } }, setDirty: async () => true };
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

test('a second try after lost replies makes no second record, and brings what was corrected meanwhile', async () => {
  const form = formOf({ fields: [field('name')] });
  let creations = 0;
  line.fault = call => (call === 'POST /databases/db/tables/classes' && [2, 3].includes(++creations) ? 'reply lost' : undefined);
  const told = () => getCurrentToast(services.getStore().getState())?.body;
  await send(form, { name: 'Balet' });
  expect(told()).toBe('Action Cannot Be Completed');
  expect(await stored('classes')).toHaveLength(1);
  await send(form, { name: 'Ballet' });
  expect(told()).toBeUndefined();
  expect(await stored('classes')).toMatchObject([{ name: 'Ballet' }]);
  await send(form, { name: 'Jazz' });
  expect(await stored('classes')).toHaveLength(2);
});

/** Makes a class, then a studio. */
const withStudio: FormObject = {
  ...formOf({ fields: [field('name')], submitButton: { action: { type: 'actionRef', actionId: 'next' } } }),
  actions: {
    next: {
      type: 'action',
      actions: [
        { id: 'studio', actionType: 'createObject', options: { datasourceId: 'db', tableId: 'studios', fields: [{ fieldId: 'name', source: 'South' }] } },
      ],
    },
  },
};

test.each([
  ['a record that has shown up before the second try is not the next one', 'POST /databases/db/tables/classes', 'reply lost', true],
  ['a record whose next action was refused is not the next one', 'POST /databases/db/tables/studios', 500, false],
] as const)('%s', async (_, call, fault, isLost) => {
  let posts = 0;
  line.fault = found => (found === call && (isLost ? [2, 3] : [1]).includes(++posts) ? fault : undefined);
  await send(withStudio, { name: 'Ballet' });
  await services.getStore().dispatch(fetchItem(line.url, { datasourceId: 'db', tableId: 'classes', id: 1 }));
  await send(withStudio, { name: 'Jazz' });
  expect(await stored('classes')).toMatchObject([{ name: 'Ballet' }, { name: 'Jazz' }]);
});

test('what follows a creation is tried until somebody answers, and done once', async () => {
  let posts = 0;
  line.fault = call => (call === 'POST /databases/db/tables/studios' && !posts++ ? 'reply lost' : undefined);
  await send(withStudio, { name: 'Ballet' });
  expect([await stored('studios'), await stored('classes')]).toMatchObject([[{ name: 'North' }, { name: 'South' }], [{ name: 'Ballet' }]]);
});

const top = () => services.getStore().getState().routes[0]!;
/** Opens the form's screen, and types. */
function open(typed: { readonly [inputId: string]: unknown }) {
  const { dispatch } = services.getStore();
  dispatch({ type: 'NAVIGATE', route: { target: 'new' } });
  dispatch(setValues(top().key, typed));
}
function leave() {
  const { dispatch } = services.getStore();
  const from = top();
  dispatch({ type: 'BACK', from });
  dispatch({ type: 'GONE', key: from.key });
}

test('whoever leaves a form while it is checked, and types the same on the next visit, loses nothing of either', async () => {
  const form = formOf({
    fields: [field('length', 'number')],
    hiddenFields: [{ fieldId: 'name', value: { type: 'input', dataType: 'text', objectId: 'form-length' } }],
  });
  const { dispatch, getState } = services.getStore();
  const visit = () => open({ 'form-length': '45' });
  visit();
  const { key } = top();
  const moves = [leave, visit];
  line.fault = () => void moves.shift()?.();
  await submit(form, undefined, { ...context, route: top() });
  expect([top().key, getValue(getState(), key, 'form-length')]).toEqual([key, '45']);
  expect(await stored('classes')).toMatchObject([{ name: '45', length: 45 }]);

  // While the device still reads a photo, the save waits. What was written is made without it then.
  const photo = Promise.withResolvers<void>();
  void choosing(photo.promise);
  const saving = submit(form, undefined, { ...context, route: top() });
  leave();
  photo.resolve();
  await saving;
  expect(await stored('classes')).toMatchObject([{ name: '45' }, { name: '45', length: 45 }]);

  // What can't be made is there again. The photo would be on its way for ever.
  open({ 'form-length': '45', 'form-active': { _pending: true, preview: 'blob:1' } });
  line.fault = () => 'unreachable';
  const failing = submit(formOf({ fields: [field('length', 'number'), field('active', 'image')] }), undefined, { ...context, route: top() });
  leave();
  await failing;
  dispatch({ type: 'NAVIGATE', route: { target: 'new' } });
  expect(['form-length', 'form-active'].map(id => getValue(getState(), top().key, id))).toEqual(['45', undefined]);
});

test.each<[string, Partial<FormAttributes>, () => void]>([
  ['a record with the photo that was there before', { fields: [field('name', 'image', { required: true })] }, () => {}],
  [
    'an account',
    { collection: { datasourceId: 'db', tableId: 'people' }, reference: 'signup', fields: [field('email'), field('password', 'password')] },
    () => {},
  ],
  ['a record in the name of the next user', { fields: [field('name')] }, () => void services.getStore().dispatch(logout(['db']))],
])('whoever has left while a photo is on its way does not get %s', async (_, attributes, goOn) => {
  open({ 'form-name': 'old.jpg', 'form-email': 'ben@school.example', 'form-password': 'curtain call' });
  const photo = Promise.withResolvers<void>();
  void choosing(photo.promise);
  const saving = submit(formOf(attributes), undefined, { ...context, route: top() });
  leave();
  goOn();
  photo.resolve();
  await saving;
  expect([await stored('classes'), await stored('people')]).toMatchObject([[], [{ name: 'Ann' }]]);
});

test('whoever writes the next record while the replies to the first get lost has both', async () => {
  const form = formOf({ fields: [field('name'), field('length', 'number')] });
  open({ 'form-name': 'Ballet', 'form-length': '45' });
  let posts = 0;
  line.fault = call => {
    if (call !== 'POST /databases/db/tables/classes' || ++posts === 1) return;
    if (posts === 2) {
      leave();
      open({ 'form-name': 'Jazz' });
    }
    return posts < 4 ? 'reply lost' : undefined;
  };
  for (let times = 0; times < 2; times++) await submit(form, undefined, { ...context, route: top() });
  expect(await stored('classes')).toMatchObject([
    { name: 'Ballet', length: 45 },
    { name: 'Jazz', length: null },
  ]);
});

test('an update sends what was typed and hidden values, but gives the record nothing of its own back', async () => {
  const form = formOf({
    reference: user,
    fields: [field('name'), field('length', 'number')],
    hiddenFields: [
      { fieldId: 'active', value: true },
      { fieldId: 'email', value: { type: 'field', dataType: 'text', fieldId: 'email', source: user } },
    ],
  });
  const { dispatch, getState } = services.getStore();
  const classes = `${server.url}/databases/db/tables/classes`;
  await ask(classes, { name: 'Ballet', length: 45 });
  await dispatch(fetchItem(line.url, { datasourceId: 'db', tableId: 'classes', id: 1 }));
  dispatch(setDefaultValues(context.route.key, { 'form-name': 'Ballet', 'form-length': 45 }));
  await ask(`${classes}/1`, { length: 60, email: 'ballet@school.example' }, { method: 'PUT' });
  // Typing the same again is no change.
  await send(form, { name: 'Jazz', length: '45' }, getState().data.tables.classes![1]);
  expect(await stored('classes')).toMatchObject([{ name: 'Jazz', length: 60, active: true, email: 'ballet@school.example' }]);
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
  ['a required text of blanks', field('name', 'text', { required: true }), '  ', [{ id: 'form-name', message: required }]],
  ['a required box without a tick', field('active', 'boolean', { required: true }), false, [{ id: 'form-active', message: required }]],
  ['a required 0', field('length', 'number', { required: true }), '0', []],
  ['a text that the server takes for no number', field('length', 'number'), '-', [{ id: 'form-length', message: expect.any(String) }]],
  ['an e-mail address that is none', field('email'), 'ann@', [{ id: 'form-email' }]],
  ['no e-mail address, even where it is not required', field('email'), undefined, [{ id: 'form-email', message: required }]],
])('%s', async (_, one, typed, errors) => {
  expect(await send(formOf({ fields: [one] }), { [one.fieldId]: typed })).toEqual(errors);
});

test('whoever signs up again after lost replies gets in, with one account for each address', async () => {
  const form = formOf({ collection: { datasourceId: 'db', tableId: 'people' }, reference: 'signup', fields: [field('email'), field('password', 'password')] });
  let posts = 0;
  line.fault = call => (call === 'POST /databases/db/tables/users' && ++posts <= 4 ? 'reply lost' : undefined);
  const tries = ['ben@schol.example', 'ben@school.example', 'ben@school.example'];
  const alerts = [];
  for (const email of tries) {
    expect(await send(form, { email, password: 'curtain call' })).toEqual([]);
    alerts.push(alert.mock.calls.length);
  }
  expect(alerts).toEqual([1, 2, 2]);
  expect(await stored('people')).toHaveLength(3);
});

test('a sign-in that fails keeps what was typed', async () => {
  const form = formOf({ collection: { datasourceId: 'db', tableId: 'people' }, reference: 'login', fields: [field('email'), field('password', 'password')] });
  await send(form, { email: 'ann@school.example', password: 'wrong' });
  expect(alert).toHaveBeenCalledOnce();
  expect(getValue(services.getStore().getState(), context.route.key, 'form-email')).toBe('ann@school.example');
});

test.each([
  ['2026-09-01', '2026-06-30', [{ id: 'form-end', message: 'The season has to end after it starts.' }]],
  ['2026-09-01', '2027-06-30', []],
  [null, '2026-06-30', []],
  [INCOMPLETE, '2026-06-30', [{ id: 'form-start', message: 'start must be a date.' }]],
])('a season from %s to %s', async (start, end, errors) => {
  const after = { fieldId: 'start', text: 'The season has to end after it starts.' };
  const form = formOf({ collection: { datasourceId: 'db', tableId: 'seasons' }, fields: [field('start', 'dateOnly'), field('end', 'dateOnly', { after })] });
  expect(await send(form, { start, end })).toEqual(errors);
  expect(await stored('seasons')).toHaveLength(1 - errors.length);
});
