import { expect, test } from 'vitest';
import { type RouteEvent, type RouteStack, routes, standing, TARGET_RESET_PASSWORD } from './routes.ts';

const run = (stack: RouteStack, ...events: RouteEvent[]) => events.reduce((before, event) => routes(before, event, true), stack);
const open = (target: string, params = {}): RouteEvent => ({ type: 'NAVIGATE', route: { target, params } });
const notified = (target: string, params = {}, subjects?: string[]): RouteEvent => ({ type: 'OPEN_NOTIFICATION', route: { target, params, subjects } });
const back = (stack: RouteStack, i = 0): RouteEvent => ({ type: 'BACK', from: stack[i]! });
const names = (stack: RouteStack) => stack.map(({ target, leaving }) => target + (leaving ? ' leaves' : '')).join(', ');

test('a back removes its own route: never a newer one, never the last, and one at a time', () => {
  const abc = run([], open('a'), open('b'), open('c'));
  const left = run(abc, back(abc));
  expect(names(left)).toBe('c leaves, b, a');
  expect(run(left, back(left, 1))).toBe(left);
  expect(names(run(abc, back(abc, 1)))).toBe('c, a');
  expect(names(run(left, { type: 'GONE', key: left[0]!.key }, back(left, 1), back(left, 2)))).toBe('b leaves, a');
});

test('params are inherited from the top, and those of the request win', () => {
  const [top] = run([], open('a', { a: 1, b: 2 }), open('b', { b: 3 }));
  expect(top!.params).toEqual({ a: 1, b: 3 });
});

test('a sign-out ends the routes of its session, and the next screen inherits nothing', () => {
  const welcome = routes([], open('welcome'), false);
  const out = run(welcome, open('home', { id: 5 }), open('profile'), { type: 'LOGOUT' }, open('login'));
  expect(names(out)).toBe('login, profile leaves, welcome');
  expect(out[0]!.params).toEqual({});
});

test('the new-password screen stays on top of what opens late, until its session has ended', () => {
  const forced = run([], open('routing'), open(TARGET_RESET_PASSWORD), open('home'));
  expect(names(forced)).toBe(`${TARGET_RESET_PASSWORD}, home, routing`);
  const link: RouteEvent = { type: 'REPLACE_ROUTES', routes: [{ target: 'chat' }, { target: 'home' }] };
  expect(names(run(forced, link))).toBe(`${TARGET_RESET_PASSWORD}, chat, home`);
  expect(names(run(forced, { type: 'LOGOUT' }, open('welcome')))).toBe(`welcome, ${TARGET_RESET_PASSWORD} leaves`);
});

test('a screen that was asked for opens with the records of the route where that was, unless the user has left it', () => {
  const classes = run([], open('list'), open('class', { id: 'A' }));
  const link: RouteEvent = { type: 'NAVIGATE', route: { target: 'link' }, from: classes[0]! };
  const forced = run(classes, open(TARGET_RESET_PASSWORD, { id: 'none' }), link);
  expect([names(forced), forced[1]!.params]).toEqual([`${TARGET_RESET_PASSWORD}, link, class, list`, { id: 'A' }]);
  for (const left of [run(classes, open('class', { id: 'B' })), run(classes, back(classes))]) expect(run(left, link)).toBe(left);
  expect(names(run(classes, open('events'), { type: 'LOGOUT' }, link))).toBe('link, events leaves');
});

test('a notification opens its screen, and calls for it where that is on top with the same records', () => {
  const chat = run([], open('chat', { 'db.chats': 1, tab: 'all' }));
  expect(run(chat, notified('chat', { 'db.chats': '1' }))).toEqual([{ ...chat[0], calls: 1 }]);
  expect(names(run(chat, notified('chat', { 'db.chats': 2 })))).toBe('chat, chat');
  // What else the sender's route held makes no difference.
  expect(names(run(chat, notified('chat', { 'db.chats': 1, tab: 'new' }, ['db.chats'])))).toBe('chat');
  const [top] = run(chat, notified('event'));
  expect(top).toMatchObject({ target: 'event', params: {}, still: true });
});

test('a link starts over, and a screen that was open already is another one', () => {
  const stack = run([], open('a'), open('b'));
  const linked = run(stack, { type: 'REPLACE_ROUTES', routes: [{ target: 'b' }, { target: 'a' }] });
  expect(names(linked)).toBe('b, a');
  expect(standing(linked).some(({ key }) => stack.some(route => route.key === key))).toBe(false);
});
