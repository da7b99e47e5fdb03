import { existsSync, globSync } from 'node:fs';
import { expect, test } from 'vitest';
import type { ObjectDefinition } from '../lib/definition/screen.ts';
import { actions } from '../server/studio/actions.ts';
import type { Area } from './builders/area.ts';
import type { Screen } from './builders/screen.ts';
import { findLacks } from './handed.ts';
import { mapScreens } from './map.ts';
import { app } from './registry/app.ts';
import { assets } from './registry/assets.ts';
import { schema } from './registry/schema.ts';
import { type ScreenKey, screens } from './registry/screen-keys.ts';
import { areas } from './registry/screens.ts';

const all = Object.values(app.components);
const root = new URL('..', import.meta.url).pathname;
const nameOf = (id: string) => app.components[id]?.name.trim() ?? id;
const isThere = (key: ScreenKey) => screens[key][0] in app.components;

test('every screen is plain JSON', () => {
  expect(JSON.parse(JSON.stringify(all))).toStrictEqual(all);
});

test('no two objects share an id', () => {
  const idsOf = ({ id, children = [] }: ObjectDefinition): readonly string[] => [id, ...children.flatMap(idsOf)];
  const ids = all.flatMap(({ layout }) => [...layout!.body, ...layout!.fixed].flatMap(idsOf));
  expect(ids.filter((id, i) => ids.indexOf(id) !== i)).toEqual([]);
});

test('everybody gets to every screen, and out of it again', () => {
  const { unreached, deadEnds, customActions } = mapScreens(app);
  const waits = Object.entries(Object.assign({}, ...Object.values(areas).map(({ waiting }) => waiting)) as NonNullable<Area['waiting']>);
  const waiting = waits.flatMap(([key, opener]) => (opener === 'nobody' || !isThere(opener!) ? [nameOf(screens[key as ScreenKey][0])] : []));
  expect(unreached.map(nameOf).sort()).toEqual(waiting.sort());
  expect(deadEnds.map(nameOf)).toEqual([]);
  expect(customActions.filter(id => !actions[id])).toEqual([]);
});

test('each way to a screen hands it the records that it reads', () => {
  const tables = Object.fromEntries(Object.entries(schema).map(([key, { id }]) => [id, key]));
  const lacks = findLacks(app).map(({ screen, tables: ids, from }) => `${nameOf(screen)} lacks ${ids.map(id => tables[id])} from ${from.map(nameOf)}`);
  expect(lacks).toEqual([]);
});

test('every screen is in the list of its area', async () => {
  const files = globSync('app/screens/**/*.ts', { cwd: root }).filter(file => !file.endsWith('index.ts'));
  const modules = await Promise.all(files.map(file => import(`${root}/${file}`)));
  const made = modules.flatMap(module => Object.values(module).flat()).filter((value): value is Screen => typeof (value as Screen)?.build === 'function');
  expect(made.map(({ key }) => key).filter(key => !isThere(key))).toEqual([]);
});

test('the pictures are there', () => {
  expect(Object.values(assets).filter(file => !existsSync(new URL(`../images/${file}`, import.meta.url)))).toEqual([]);
});
