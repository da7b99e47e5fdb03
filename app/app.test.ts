import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import type { ObjectDefinition } from '../lib/definition/screen.ts';
import { actions } from '../server/studio/actions.ts';
import { findLacks } from '../tools/handed.ts';
import { mapScreens } from '../tools/map.ts';
import { app } from './registry/app.ts';
import { assets } from './registry/assets.ts';
import { schema } from './registry/schema.ts';
import { screens } from './registry/screen-keys.ts';
import { areas } from './registry/screens.ts';

const all = Object.values(app.components);
const nameOf = (id: string) => app.components[id]?.name.trim() ?? id;

test('every screen is plain JSON', () => {
  expect(JSON.parse(JSON.stringify(all))).toStrictEqual(all);
});

const twice = (ids: readonly string[]) => ids.filter((id, i) => ids.indexOf(id) !== i);

test('no two screens, and no two fields of a table, share an id', () => {
  expect(twice(Object.values(screens).map(([id]) => id))).toEqual([]);
  expect(Object.values(schema).flatMap(({ fields }) => twice(Object.values(fields).map(({ id }) => id)))).toEqual([]);
});

test('no two objects share an id', () => {
  const idsOf = ({ id, children = [] }: ObjectDefinition): readonly string[] => [id, ...children.flatMap(idsOf)];
  const ids = all.flatMap(({ layout }) => [...layout.body, ...layout.fixed].flatMap(idsOf));
  expect(twice(ids)).toEqual([]);
});

test('everybody gets to every screen, and out of it again', () => {
  const { unreached, deadEnds, customActions } = mapScreens(app);
  // By design nothing opens these two.
  expect(unreached.map(nameOf)).toEqual(['Refresher', 'Refresher Screen']);
  expect(deadEnds.map(nameOf)).toEqual([]);
  expect(customActions.filter(id => !actions[id])).toEqual([]);
});

test('each way to a screen hands it the records that it reads', () => {
  const tables = Object.fromEntries(Object.entries(schema).map(([key, { id }]) => [id, key]));
  const lacks = findLacks(app).map(({ screen, tables: ids, from }) => `${nameOf(screen)} lacks ${ids.map(id => tables[id])} from ${from.map(nameOf)}`);
  expect(lacks).toEqual([]);
});

test('every screen is in the list of its area', () => {
  const listed = Object.values(areas).flatMap(area => area.map(({ key }) => key));
  expect(listed.sort()).toEqual(Object.keys(screens).sort());
});

test('the pictures are there', () => {
  expect(Object.values(assets).filter(file => !existsSync(new URL(`../images/${file}`, import.meta.url)))).toEqual([]);
});
