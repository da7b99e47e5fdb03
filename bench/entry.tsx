import { memo, useCallback } from 'react';
import { Text, View } from 'react-native';
import { label } from '../lib/components/Label/Label.tsx';
import { registerObjectTypes } from '../lib/components/objects.tsx';
import { useValue } from '../lib/components/useStore.ts';
import { getItemById } from '../lib/data/dataSlice.ts';
import { changeValue } from '../lib/data/formInputs.ts';
import type { Read } from '../lib/data/remember.ts';
import { telling } from '../lib/data/test/telling.ts';
import type { AppDefinition } from '../lib/definition/app.ts';
import type { Binding, BindingSource } from '../lib/definition/binding.ts';
import type { ObjectDefinition, ScreenDefinition } from '../lib/definition/screen.ts';
import { settings } from '../lib/shell/settings.ts';
import { startRunner } from '../lib/shell/start.tsx';

const REPEATS = 10;
const RECORDS = 1000;
const notes = { datasourceId: 'db', tableId: 'notes' };
const ids = Array.from({ length: RECORDS }, (_, i) => i + 1);

// A screen of cards, once as a definition and once written by hand.
const CARDS = ids.slice(0, 200);
const record = (id: number): BindingSource => ({ type: 'param', dataType: 'object', paramId: `note${id}`, ...notes });
const textOf = (source: BindingSource): Binding => ({ type: 'binding', source: { type: 'field', fieldId: 'text', dataType: 'text', source } });
const word = (id: string, text: unknown, fontSize = 16): ObjectDefinition => ({
  id,
  type: 'label',
  attributes: { text, fontSize, color: '@text', fontFamily: '@body' },
});
const screen = (id: string, children: readonly ObjectDefinition[]): ScreenDefinition => ({
  id,
  name: id,
  layout: { fixed: [], body: [{ id: `${id}-body`, type: 'wrapper', layout: { paddingTop: 20 }, children }] },
});
const card = (id: number): ObjectDefinition => ({
  id: `card${id}`,
  type: 'section',
  attributes: { backgroundColor: '#fff', borderRadius: 8 },
  layout: { padding: 12, marginBottom: 8 },
  children: [word(`title${id}`, [textOf(record(id))]), word(`note${id}`, 'Written by hand', 12)],
});

const look = {
  card: { backgroundColor: '#fff', borderRadius: 8, padding: 12, marginBottom: 8 },
  title: { fontSize: 16, minHeight: 19 },
  note: { fontSize: 12, minHeight: 14 },
};
const Card = memo(function Card({ id }: { id: number }) {
  const text = useValue(useCallback((read: Read) => read(state => getItemById(state, 'notes', id)?.text), [id]));
  return (
    <View style={look.card}>
      <Text style={look.title}>{String(text)}</Text>
      <Text style={look.note}>Written by hand</Text>
    </View>
  );
});
const ByHand = () => CARDS.map(id => <Card key={id} id={id} />);

// 1,000 rows and a search over them.
const search: BindingSource = { type: 'input', dataType: 'text', objectId: 'search' };
const found: Binding = {
  id: 'found',
  type: 'binding',
  bindingType: 'list',
  source: { type: 'data', dataType: 'list', ...notes, options: { filter: [[{ fieldId: 'text', comparator: 'contains', comparison: search }]] } },
};
const row = { type: 'data', dataType: 'object', ...notes, selector: { type: 'LIST_ITEM_SELECTOR', listObjectId: 'found' } } as const;

const screens = {
  home: screen('home', []),
  interpreted: screen('interpreted', CARDS.map(card)),
  byHand: screen('byHand', [{ id: 'cards', type: 'libraryComponent', attributes: { libraryName: 'bench', componentName: 'ByHand' } }]),
  bound: screen(
    'bound',
    ids.map(id => word(`bound${id}`, [textOf(record(id))])),
  ),
  list: screen('list', [{ id: 'found', type: 'list', dataBinding: found, children: [word('text', [textOf(row)])] }]),
};

/** An app with any number of screens, each put together when it is first opened. */
function createApp(count: number): AppDefinition {
  const components = { ...screens };
  for (let i = 0; i < count; i++) Object.defineProperty(components, `other${i}`, { enumerable: true, get: () => screen(`other${i}`, CARDS.map(card)) });
  const manifest = { props: [] };
  return {
    id: 'bench',
    name: 'Bench',
    components,
    datasources: { db: {} },
    launchComponentId: 'home',
    libraryComponentManifests: { bench: { ByHand: manifest } },
  };
}

let drawn = 0;
registerObjectTypes({
  label: {
    ...label,
    plain(props) {
      drawn++;
      return label.plain!(props);
    },
  },
});

const app = createApp(Number(new URLSearchParams(window.location.search).get('screens') ?? 10));
const { getStore } = startRunner({
  app,
  libraries: { bench: { ByHand } },
  settings,
  skipNotifications: true,
  disableAnalytics: true,
  onRoute: () => Object.assign(window, { opened: performance.now() }),
});
const { dispatch, getState } = getStore();

/** How long something takes until all that follows from it stands on the page. In milliseconds. */
async function time(work: () => void) {
  await new Promise(resolve => setTimeout(resolve, 50));
  const started = performance.now();
  work();
  for (let turn = 0; turn < 10; turn++) await undefined;
  document.body.getBoundingClientRect();
  return performance.now() - started;
}
const open = (target: string) => dispatch({ type: 'REPLACE_ROUTES', routes: [{ target, params: Object.fromEntries(ids.map(id => [`note${id}`, id])) }] });
const tell = telling(dispatch);
const receive = (records: readonly object[], bindingId: readonly string[] = []) =>
  tell({ type: 'FETCH_COLLECTION_FULFILLED', payload: { data: records }, meta: { ...notes, bindingId, routeParams: getState().routes[0]!.params } });
const note = (id: number, text = `Note ${id}`) => ({ id, text });

async function repeat(measure: (n: number) => Promise<number>) {
  await measure(-1); // Warms up.
  const values: number[] = [];
  for (let n = 0; n < REPEATS; n++) values.push(await measure(n));
  return values;
}

Object.assign(window, {
  async bench() {
    receive(ids.map(id => note(id)));
    const ratios = await repeat(async () => {
      const interpreted = await time(() => open('interpreted'));
      open('home');
      const byHand = await time(() => open('byHand'));
      open('home');
      return interpreted / byHand;
    });
    await time(() => open('bound'));
    drawn = 0;
    const oneField = await repeat(n => time(() => receive([note(7, `Changed ${n}`)])));
    const redrawn = drawn / (REPEATS + 1);
    await time(() => open('list'));
    receive(
      ids.map(id => note(id)),
      ['found'],
    );
    const keystroke = await repeat(n => time(() => dispatch(changeValue(getState().routes[0]!.key, 'search', String(n + 2)))));
    return { ratios, oneField, redrawn, keystroke };
  },
});
