import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import type { ObjectDefinition } from '../lib/definition/screen.ts';
import { actions } from '../server/studio/actions.ts';
import { mapScreens } from './map.ts';
import { app } from './registry/app.ts';
import { assets } from './registry/assets.ts';
import { type ScreenKey, screens } from './registry/screen-keys.ts';

const all = Object.values(app.components);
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
  const openers: { readonly [K in ScreenKey]?: ScreenKey } = { classDetails: 'studentClasses', companyCodeCheck: 'company' };
  const waiting = Object.entries(openers).flatMap(([key, opener]) => (isThere(opener) ? [] : [key as ScreenKey]));
  expect(new Set(unreached)).toEqual(new Set([...waiting, 'refresher' as const, 'refresherScreen' as const].map(key => screens[key][0])));
  expect(deadEnds).toEqual([]);
  expect(customActions.filter(id => !actions[id])).toEqual([]);
});

test('the pictures are there', () => {
  expect(Object.values(assets).filter(file => !existsSync(new URL(`../images/${file}`, import.meta.url)))).toEqual([]);
});
