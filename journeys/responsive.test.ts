import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { ObjectDefinition, ScreenDefinition } from '../lib/definition/screen.ts';
import { all, app, bind, create, field, inRow, label, list, screen } from '../tools/define.ts';
import { startApp } from '../tools/harness.ts';

type Frame = readonly [x: number, y: number, width: number, height: number];
type More = Partial<ObjectDefinition>;
const framed = ([x, y, width, height]: Frame, more?: object) => ({ attributes: { x, y, width, height, ...more } });
const put = (object: ObjectDefinition, frame: Frame, more?: More): ObjectDefinition => ({ ...object, ...more, ...framed(frame, object.attributes) });
const box = (id: string, backgroundColor: string, frame: Frame, children: readonly ObjectDefinition[], more?: More) =>
  put({ id, type: 'section', attributes: { backgroundColor, borderRadius: 4 }, children }, frame, more);
const white = (text: string) => ({ ...label(text), attributes: { text, fontSize: 16, color: '#ffffff' } });

const isEmpty = bind({ type: 'count', dataType: 'number', source: all('notes') }, { bindingType: 'visibility', comparator: '==', comparison: 0 });
const notes = ['Shoes', 'Black tights, and the long gloves that belong to the second dance'];
const add = { eventType: 'tap', actions: notes.map(text => create('notes', { text })) };

const hint = label('No notes yet');
const note = box(
  'note',
  '#f3e6ee',
  [16, 176, 343, 56],
  [
    box('mark', '#d8b4c8', [24, 184, 40, 40], [], { responsivity: { horizontalScaling: 'fixed' } }),
    put(label(bind(field(inRow('notes', 'notes'), 'text'))), [76, 194, 271, 20], { responsivity: { horizontalPositioning: 'leftAndRight' } }),
  ],
);
const body = [
  put({ ...hint, attributes: { ...hint.attributes, visibility: isEmpty } }, [16, 92, 343, 20]),
  box('tip', '#e8eef3', [16, 128, 343, 32], [put(label('Bring water'), [28, 134, 319, 20])], { tablet: framed([512, 92, 240, 32]) }),
  put({ ...list('notes', all('notes'), []), children: [note], attributes: { rowMargin: 12, masonry: false } }, [16, 176, 343, 56], {
    tablet: framed([16, 92, 480, 56], { listType: 'grid', columnCount: 2 }),
  }),
  put(label('End of the notes'), [16, 248, 343, 20], { tablet: framed([16, 164, 480, 20]) }),
];
const fixed = [
  box('bar', '#6b1f47', [0, 20, 375, 56], [put(white('Notes'), [16, 38, 343, 20])]),
  box('add', '#6b1f47', [287, 740, 72, 56], [put(white('Add'), [309, 758, 40, 20])], {
    responsivity: { horizontalScaling: 'fixed', horizontalPositioning: 'right' },
    actions: { add },
  }),
];
const home: ScreenDefinition = {
  ...screen('home', ...body, ...fixed),
  layoutVersion: '0.3',
  width: 375,
  height: 812,
  layout: {
    body: [{ id: 'body', type: 'wrapper', children: body, tablet: framed([0, 0, 768, 1024]) }],
    fixed: [{ id: 'fixed', type: 'wrapper', children: fixed }],
  },
};

const at = async (page: Page, text: string) => {
  const { x, y } = (await page.getByText(text, { exact: true }).boundingBox())!;
  return `${Math.round(x)} ${Math.round(y)}`;
};

test('objects stand where they were placed, for each size of the window, and make room for one another', async () => {
  const { page, close } = await startApp({ definition: app({ notes: { fields: { text: { type: 'text' } } } }, home) });
  const places = () => Promise.all(['Bring water', 'Shoes', 'End of the notes', 'Add'].map(text => at(page, text)));
  await page.getByText('No notes yet').waitFor();
  expect(await at(page, 'Bring water')).toEqual('28 113');
  await page.getByRole('button', { name: 'Add' }).click();
  await page.getByText('Black tights').waitFor();
  expect(await places()).toEqual(['28 78', '76 138', '16 266', '309 758']);

  await page.setViewportSize({ width: 768, height: 1000 });
  await expect.poll(places).toEqual(['520 78', '76 90', '16 168', '702 946']);
  const cards = page.locator('[style*="rgb(243, 230, 238)"]');
  expect(await cards.evaluateAll(all => all.map(card => card.getBoundingClientRect().height))).toEqual([80, 80]);

  await page.setViewportSize({ width: 1280, height: 800 });
  await expect.poll(places).toEqual(['96 78', '115 138', '55 260', '1214 746']);
  await close();
});
