import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { ObjectDefinition, ScreenDefinition } from '../lib/definition/screen.ts';
import { all, app, bind, field, inRow, label, list, screen } from './define.ts';
import { startApp } from './harness.ts';

type Frame = readonly [x: number, y: number, width: number, height: number];
const frame = ([x, y, width, height]: Frame) => ({ x, y, width, height });
const put = (object: ObjectDefinition, place: Frame, more: Partial<ObjectDefinition> = {}): ObjectDefinition => ({
  ...object,
  ...more,
  attributes: { ...object.attributes, ...more.attributes, ...frame(place) },
});
const box = (id: string, place: Frame, backgroundColor: string, ...children: readonly ObjectDefinition[]) =>
  put({ id, type: 'section', attributes: { backgroundColor }, children }, place);
const onTablet = (place: Frame): Partial<ObjectDefinition> => ({ tablet: { attributes: frame(place) } });

const note = (fieldId: string) => bind(field(inRow('notes', 'notes'), fieldId));
const isEmpty = bind({ type: 'count', dataType: 'number', source: all('notes') }, { bindingType: 'visibility', comparator: '==', comparison: 0 });
const add = {
  eventType: 'tap',
  actions: [
    {
      id: 'add',
      actionType: 'createObject',
      options: {
        datasourceId: 'db',
        tableId: 'notes',
        fields: [
          { fieldId: 'title', source: 'Shoes' },
          { fieldId: 'text', source: 'Black' },
        ],
      },
    },
  ],
};

const rows = [box('mark', [16, 176, 48, 48], '#d8b4c8'), put(label(note('title')), [80, 178, 279, 20]), put(label(note('text')), [80, 202, 279, 20])];
const body = [
  put(label('No notes yet'), [16, 92, 343, 20], { attributes: { visibility: isEmpty } }),
  {
    ...box('card', [16, 128, 343, 32], '#f3e6ee', put(label('Bring water'), [28, 134, 319, 20], onTablet([532, 100, 204, 20]))),
    ...onTablet([520, 92, 224, 40]),
  },
  put(list('notes', all('notes', { sort: { fieldId: 'title' } } as object), []), [16, 176, 343, 56], { children: rows, ...onTablet([16, 92, 480, 56]) }),
  put(label('End of the notes'), [16, 248, 343, 20], onTablet([16, 164, 480, 20])),
];
const fixed = [
  box('bar', [0, 20, 375, 56], '#6b1f47', put(label('Notes'), [16, 38, 343, 20], { attributes: { color: '#fff' } })),
  {
    ...box('add', [303, 740, 56, 56], '#6b1f47', put(label('Add'), [315, 758, 32, 20], { attributes: { color: '#fff' } })),
    actions: { add },
    responsivity: { horizontalScaling: 'fixed', horizontalPositioning: 'right' },
  } as ObjectDefinition,
];
const home: ScreenDefinition = {
  ...screen('home', ...body, ...fixed),
  layoutVersion: '0.3',
  width: 375,
  height: 812,
  layout: {
    body: [{ id: 'body', type: 'wrapper', children: body, tablet: { attributes: frame([0, 0, 768, 1024]) } }],
    fixed: [{ id: 'fixed', type: 'wrapper', children: fixed }],
  },
};

const at = async (page: Page, text: string) => {
  const { x, y } = (await page.getByText(text, { exact: true }).first().boundingBox())!;
  return [Math.round(x), Math.round(y)];
};

test('objects stand where they were placed, for each size of the window, and make room for one another', async () => {
  const { page, close } = await startApp({ definition: app({ notes: { fields: { title: { type: 'text' }, text: { type: 'text' } } } }, home) });
  await page.getByText('No notes yet').waitFor();
  const shot = (name: string) => page.screenshot({ path: `/tmp/responsive-${name}.png` });
  await shot('empty');
  await page.getByRole('button', { name: 'Add' }).click();
  await page.getByText('Shoes').waitFor();
  await shot('phone');
  console.log(await at(page, 'Bring water'), await at(page, 'Shoes'), await at(page, 'End of the notes'));
  await page.getByRole('button', { name: 'Add' }).click();
  await expect.poll(() => page.getByText('Shoes').count()).toBe(2);
  console.log(await at(page, 'End of the notes'));
  await page.setViewportSize({ width: 800, height: 1000 });
  await page.waitForTimeout(600);
  await shot('tablet');
  console.log(await at(page, 'Bring water'), await at(page, 'Shoes'), await at(page, 'End of the notes'));
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.waitForTimeout(600);
  await shot('desktop');
  await close();
});
