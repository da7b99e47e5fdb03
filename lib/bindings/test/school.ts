import { startServer } from '../../../server/start.ts';
import { authenticate, setAuthToken } from '../../data/authSlice.ts';
import { fetch } from '../../data/dataSlice.ts';
import { setValues } from '../../data/formInputs.ts';
import type { Row } from '../../data/standpoint.ts';
import type { Params } from '../../data/state.ts';
import { createTestServices } from '../../data/test/services.ts';
import type { AppDefinition } from '../../definition/app.ts';
import type { Binding, BindingSource, FilterCondition, SourceOptions, Value } from '../../definition/binding.ts';
import type { ScreenDefinition } from '../../definition/screen.ts';
import type { Context } from '../context.ts';
import { type DataDependency, getDependencies } from '../dependencies.ts';

const to = (type: 'belongsTo' | 'hasMany' | 'manyToMany', tableId: string) => ({ type: { type, tableId } });
const text = { type: 'text' } as const;

const records = {
  studios: [
    { name: 'Swan', code: 'S' },
    { name: 'Tap', code: 'T' },
  ],
  users: [
    { email: 'ann@school.example', password: 'secret', studio: 1 },
    { email: 'bob@school.example', password: 'secret' },
  ],
  sizes: [{ label: 'small' }, { label: 'large' }],
  classes: [
    { name: 'ballet', fee: 1200, home: 1, song: { url: 'a.mp3', filename: 'A' } },
    { name: 'Acro', fee: 80, home: 1 },
    { name: 'Tap', home: 2 },
  ],
  students: [
    { name: 'Mia', born: '2015-05-01', school: 1, size: 1, attends: [1, 2] },
    { name: 'Zoë', school: 1, size: 1, attends: [1] },
    { name: 'Kim', school: 2, size: 2, attends: [3] },
  ],
  events: [{ name: 'Gala', starts: '2026-05-01T22:30:00.000Z' }, { name: 'Fair' }],
  performers: [
    { entry: 'A', stage: 1, performs: 1 },
    { entry: 'B', stage: 1, performs: 3 },
    { entry: 'C', stage: 2, performs: 2 },
  ],
};

const source = (type: string, tableId: string, more: Partial<BindingSource>): BindingSource => ({
  type,
  datasourceId: 'db',
  tableId,
  dataType: 'object',
  ...more,
});
export const all = (tableId: string, options?: SourceOptions, more: Partial<BindingSource> = {}) =>
  source('data', tableId, { dataType: 'list', options, ...more });
export const user = source('data', 'users', { selector: { type: 'CURRENT_USER_SELECTOR' } });
export const given = (tableId: string) => source('data', tableId, { selector: { type: 'ROUTE_PARAM_SELECTOR' } });
export const item = (tableId: string, listObjectId = 'list') => source('data', tableId, { selector: { type: 'LIST_ITEM_SELECTOR', listObjectId } });
export const one = (record: BindingSource, fieldId: string, tableId: string) => source('belongsToRelation', tableId, { fieldId, source: record });
export const many = (record: BindingSource, fieldId: string, tableId: string, options?: SourceOptions) =>
  source(fieldId === 'attends' ? 'manyToManyRelation' : 'hasManyRelation', tableId, { dataType: 'list', fieldId, source: record, options });
export const field = (record: BindingSource, fieldId: string, dataType: BindingSource['dataType'] = 'text'): BindingSource => ({
  type: 'field',
  fieldId,
  dataType,
  source: record,
});
export const count = (list: BindingSource): BindingSource => ({ type: 'count', dataType: 'number', source: list });
export const bind = (value: Value, more: Partial<Binding> = {}): Binding => ({ type: 'binding', source: value, ...more });
export const test = (fieldId: FilterCondition['fieldId'], comparator: FilterCondition['comparator'], comparison?: Value): FilterCondition => ({
  fieldId,
  comparator,
  comparison,
});

/** A small dance school: every kind of relation, several steps deep. */
export const definition: AppDefinition = {
  id: 'school',
  name: 'School',
  launchComponentId: 'home',
  components: {},
  libraryComponentManifests: {},
  datasources: {
    db: {
      usersTableId: 'users',
      tables: {
        users: { fields: { email: text, password: { type: 'password' }, studio: to('belongsTo', 'studios') } },
        studios: { fields: { name: text, code: text, studio: to('hasMany', 'users'), home: to('hasMany', 'classes'), school: to('hasMany', 'students') } },
        classes: {
          fields: { name: text, fee: { type: 'number' }, song: { type: 'file' }, home: to('belongsTo', 'studios'), attends: to('manyToMany', 'students') },
        },
        students: {
          fields: {
            name: text,
            born: { type: 'dateOnly' },
            school: to('belongsTo', 'studios'),
            size: to('belongsTo', 'sizes'),
            attends: to('manyToMany', 'classes'),
            performs: to('hasMany', 'performers'),
          },
        },
        sizes: { fields: { label: text, size: to('hasMany', 'students') } },
        events: { fields: { name: text, starts: { type: 'date' }, stage: to('hasMany', 'performers') } },
        feeds: { type: 'api', fields: { name: text }, auth: [{ key: 'from', value: ['by ', bind(field(user, 'email'), { id: 'mail' })] }] },
        performers: { fields: { entry: text, stage: to('belongsTo', 'events'), performs: to('belongsTo', 'students') } },
      },
    },
  },
};

interface Visit {
  readonly params?: Params;
  /** Ann has a studio. */
  readonly as?: 'ann' | 'bob' | null;
  readonly values?: { readonly [inputId: string]: unknown };
}
type Bindings = { readonly [id: string]: Binding };

/** The school's server, and its app there. */
export async function openSchool() {
  const { url, close } = await startServer({ definition, records });
  const signIn = async (name: string) => {
    const { dispatch, getState } = createTestServices(url, definition).getStore();
    await dispatch(authenticate(url, 'db', { email: `${name}@school.example`, password: 'secret' }));
    return getState().auth.tokens.db!;
  };
  const tokens = { ann: await signIn('ann'), bob: await signIn('bob') };
  return {
    url,
    close,
    /** A screen with these bindings, once it has fetched all that it can. */
    async show(dataBindings: Bindings, { params = {}, as = 'ann', values = {} }: Visit = {}) {
      const services = createTestServices(url, definition);
      const { dispatch, getState, restored } = services.getStore();
      await restored;
      if (as) dispatch(setAuthToken('db', tokens[as]));
      dispatch({ type: 'NAVIGATE', route: { target: 'home', params } });
      const [route] = getState().routes;
      dispatch(setValues(route!.key, values));
      const screen: ScreenDefinition = { id: 'home', name: 'Home', layout: { body: [], fixed: [] }, dataBindings };
      Object.assign(definition.components, { home: screen });
      const context: Context = { services, route: route!, read: select => select(getState()), now: new Date('2026-05-02T12:00:00Z') };
      const asked = new Map<string, DataDependency>();
      for (let before = -1; before < asked.size; ) {
        before = asked.size;
        const missing = getDependencies(screen, context).filter(request => !asked.has(JSON.stringify(request)));
        for (const request of missing) asked.set(JSON.stringify(request), request);
        await Promise.all(missing.map(request => dispatch(fetch(url, { ...request, componentId: 'home', bindingIds: request.bindingId }))));
      }
      return { context, dispatch, requests: [...asked.values()] };
    },
  };
}

export const rowOf = (tableId: string, id: number, listId = 'list', outer?: Row): Row => ({ listIds: [listId], datasourceId: 'db', tableId, id, outer });
