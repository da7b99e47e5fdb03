import { expect, test } from 'vitest';
import type { AppDefinition } from '../../definition/app.ts';
import type { ObjectDefinition, ScreenDefinition } from '../../definition/screen.ts';
import { layOut } from './layOut.ts';

type Frame = readonly [x: number, y: number, width: number, height: number];
const put = (id: string, [x, y, width, height]: Frame, more: Partial<ObjectDefinition> = {}): ObjectDefinition => ({
  id,
  type: 'label',
  ...more,
  attributes: { x, y, width, height, ...more.attributes },
});
const screen = (objects: readonly ObjectDefinition[], fixed: readonly ObjectDefinition[] = []): ScreenDefinition => ({
  id: 'home',
  name: 'Home',
  layoutVersion: '0.3',
  width: 375,
  height: 812,
  layout: { body: [{ id: 'body', type: 'wrapper', children: objects }], fixed: [{ id: 'fixed', type: 'wrapper', children: fixed }] },
});
const phone = { width: 375, top: 20, bottom: 0 };

type Heights = { readonly [id: string]: number };
const bare = ['box', 'column', 'wrapper'];
const shows = ({ id, type, children = [] }: ObjectDefinition, heights: Heights): boolean =>
  bare.includes(type) ? children.some(child => shows(child, heights)) : heights[id] !== 0;

/** Where the platform puts an object and those in it, with these heights instead of the drawn ones. 0: not shown. Gives how far down it reaches. */
function stand(object: ObjectDefinition, x: number, y: number, heights: Heights, places: { [id: string]: Frame }): number {
  const { layout = {}, attributes, children = [], id, type } = object;
  const { marginLeft = 0, marginTop = 0, marginBottom = 0, flexDirection, minHeight = 0, width = attributes?.width } = layout;
  if (type !== 'column' && !shows(object, heights)) return y;
  const [left, top] = [x + marginLeft, y + marginTop];
  let [across, down] = [left, top];
  for (const child of children) {
    const end = stand(child, across, flexDirection === 'row' ? top : down, heights, places);
    down = Math.max(flexDirection === 'row' ? down : 0, end);
    if (flexDirection === 'row') across += (child.layout?.marginLeft ?? 0) + child.layout?.width;
  }
  const height = children.length ? Math.max(minHeight, down - top) : (heights[id] ?? layout.height ?? attributes?.height);
  places[id] = [left, top, width, height];
  return top + height + marginBottom;
}

function placesOf(definition: ScreenDefinition, heights: Heights = {}, window = phone, app = {}) {
  const places: { [id: string]: Frame } = {};
  for (const node of layOut(definition, app as AppDefinition, window).layout.body) stand(node, 0, 0, heights, places);
  return places;
}

const title = put('title', [16, 80, 343, 20]);
const picture = put('picture', [16, 110, 100, 100], { type: 'image' });
const name = put('name', [130, 120, 229, 20]);
const text = put('text', [130, 144, 229, 40]);
const end = put('end', [16, 230, 343, 40]);
const page = [end, title, picture, name, text];

test.each<[string, readonly ObjectDefinition[], Heights, { readonly [id: string]: number }]>([
  ['nothing has changed', page, {}, { title: 80, picture: 110, name: 120, text: 144, end: 230 }],
  ['a line above has grown', page, { title: 45 }, { title: 80, picture: 135, name: 145, text: 169, end: 255 }],
  ['one side has grown and the other has room for it', page, { name: 40 }, { picture: 110, name: 120, text: 164, end: 230 }],
  ['one side has outgrown the other', page, { text: 90 }, { picture: 110, text: 144, end: 254 }],
  ['the next line takes the place of one that is gone', page, { title: 0 }, { picture: 80, name: 90, text: 114, end: 200 }],
  ['the next one beside others takes the place of one that is gone', page, { name: 0 }, { picture: 110, text: 120, end: 230 }],
  ['a whole line is gone', page, { picture: 0, name: 0, text: 0 }, { title: 80, end: 110 }],
  ['a list has more rows than were drawn', [put('list', [0, 20, 375, 100], { type: 'list' }), end], { list: 900 }, { list: 20, end: 1030 }],
  [
    'two columns that share no line stand for themselves',
    [put('a', [0, 0, 180, 50]), put('b', [0, 60, 180, 50]), put('c', [190, 0, 180, 80]), put('d', [190, 90, 180, 20])],
    { a: 70 },
    { a: 0, b: 80, c: 0, d: 90 },
  ],
  [
    'what lies on a picture moves nothing but its like',
    [put('picture', [0, 0, 375, 200], { type: 'image' }), put('first', [16, 20, 200, 20]), put('second', [16, 50, 200, 20]), put('after', [0, 210, 375, 20])],
    { first: 40 },
    { picture: 0, first: 20, second: 70, after: 210 },
  ],
  ['frames that overlap a little', [put('a', [0, 0, 100, 22]), put('b', [0, 20, 100, 22])], { a: 44 }, { a: 0, b: 42 }],
])('%s', (_, objects, heights, tops) => {
  const places = placesOf(screen(objects), heights);
  expect(Object.fromEntries(Object.keys(tops).map(id => [id, places[id]![1]]))).toEqual(tops);
});

const card = (...children: readonly ObjectDefinition[]) => put('card', [16, 100, 343, 80], { type: 'section', children });
test.each<[string, ObjectDefinition, Heights, number]>([
  ['grows with its text', card(put('text', [32, 116, 311, 48])), { text: 100 }, 132],
  ['keeps its height around a single line', card(put('icon', [32, 116, 48, 48], { type: 'image' })), { icon: 0 }, 80],
  ['gives back the room of a line', card(put('a', [32, 116, 311, 20]), put('b', [32, 140, 311, 24])), { a: 0 }, 56],
  ['is as high as its list', card(put('list', [32, 116, 311, 48], { type: 'list' })), { list: 10 }, 42],
])('a box %s', (_, box, heights, height) => {
  const places = placesOf(screen([box, put('after', [16, 190, 343, 20])]), heights);
  expect(places.card![3]).toBe(height);
  expect(places.after![1]).toBe(100 + height + 10);
});

const fixedWidth = (horizontalPositioning?: 'right' | 'center'): Partial<ObjectDefinition> => ({
  responsivity: { horizontalScaling: 'fixed', horizontalPositioning },
});
test.each<[string, Partial<ObjectDefinition>, number, readonly number[]]>([
  ['in proportion', {}, 750, [200, 400]],
  ['with a fixed width at the left', fixedWidth(), 750, [100, 200]],
  ['with a fixed width at the right', fixedWidth('right'), 750, [475, 200]],
  ['with a fixed width in the middle', fixedWidth('center'), 750, [287.5, 200]],
  ['at the same distance to both sides', { responsivity: { horizontalPositioning: 'leftAndRight' } }, 750, [100, 575]],
  ['with its own settings', { tablet: { attributes: { x: 0, width: 375 } } }, 800, [0, 800]],
  ['with shared settings', { tablet: { attributes: { x: 0 } }, shared: { tablet: true } }, 750 + 50, [(100 * 800) / 375, (200 * 800) / 375]],
])('an object stands %s', (_, more, width, [x, wide]) => {
  const places = placesOf(screen([put('it', [100, 20, 200, 20], more)]), {}, { ...phone, width });
  expect(places.it![0]).toBeCloseTo(x!);
  expect(places.it![2]).toBeCloseTo(wide!);
});

test('what a device does not show has no place there where the others were placed for each device', () => {
  const tip = put('tip', [16, 20, 343, 20], { attributes: { deviceVisibility: { tablet: true } } });
  const definition = screen([tip, put('after', [16, 50, 343, 20])]);
  expect(placesOf(definition, { tip: 0 }).after![1]).toBe(20);
  expect(placesOf(definition, { tip: 0 }, phone, { magicLayout: true }).after![1]).toBe(50);
});

test('what has no settings for a device follows what it stands in', () => {
  const box = put('box', [100, 100, 200, 80], {
    type: 'section',
    children: [put('it', [120, 110, 100, 20])],
    tablet: { attributes: { x: 0, y: 20, width: 300 } },
  });
  expect(placesOf(screen([box]), {}, { ...phone, width: 800 }).it).toEqual([(30 * 800) / 375, 30, (150 * 800) / 375, 20]);
});

test('a shared component is laid out in the room that it has', () => {
  const components = { badge: { ...screen([put('it', [10, 10, 80, 20])]), width: 100, height: 50 } };
  const instance = put('instance', [100, 100, 200, 50], { type: 'componentInstance', attributes: { componentId: 'badge' } });
  expect(placesOf(screen([instance]), {}, phone, { components }).it).toEqual([120, 110, 160, 20]);
});

test('rows at the top of the window stay in their list', () => {
  const row = put('row', [0, 20, 375, 50], { type: 'section' });
  const places = placesOf(screen([put('list', [0, 20, 375, 50], { type: 'list', children: [row] })]), {}, { ...phone, top: 44 });
  expect(places.row).toEqual([0, 20, 375, 50]);
});

test('bars reach beneath those of the phone, and their content stays clear', () => {
  const bar = (id: string, y: number, height: number) =>
    put(id, [0, y, 375, height], { type: 'section', attributes: { borderWidth: 1 }, children: [put(`${id} text`, [16, y + 10, 343, 20])] });
  const [fixed] = layOut(screen([], [bar('top', 20, 60), bar('bottom', 752, 60)]), {} as AppDefinition, { width: 375, top: 24, bottom: 34 }).layout.fixed;
  const [top, bottom] = fixed!.children!;
  expect(top!.layout).toMatchObject({ position: 'absolute', top: -5, minHeight: 85 });
  expect(top!.children![0]!.layout!.marginTop).toBe(10 - 1 + 25);
  expect(bottom!.layout).toMatchObject({ position: 'absolute', bottom: -35, minHeight: 95 });
});

const bar = (y: number, height: number) => put(`bar at ${y}`, [0, y, 375, height]);
test.each<[string, readonly ObjectDefinition[], number]>([
  ['near the bottom', [bar(642, 40)], 170],
  ['further up', [bar(632, 40)], 0],
  ['from further up to the bottom', [bar(632, 150)], 180],
  ['from the top to the bottom', [bar(20, 762)], 0],
  ['twice at the bottom', [bar(612, 200), bar(642, 40)], 200],
])('content keeps clear of what is fixed %s', (_, bars, margin) =>
  expect(layOut(screen(page, bars), {} as AppDefinition, phone).layout.body.map(({ layout }) => layout?.marginBottom)).toEqual([margin]),
);
