import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { ObjectDefinition, ScreenDefinition } from '../lib/definition/screen.ts';
import { startApp } from './harness.ts';

const button = (id: string, text: string, target: string, transition = 'TRANSITION_PUSH'): ObjectDefinition => ({
  id,
  type: 'section',
  layout: { padding: 12 },
  actions: { tap: { type: 'action', eventType: 'tap', actions: [{ id: `${id}-go`, actionType: 'navigate', options: { target, transition } }] } },
  children: [{ id: `${id}-text`, type: 'label', attributes: { text } }],
});
const screen = (name: string): ScreenDefinition => ({
  id: name,
  name,
  layout: {
    fixed: [],
    body: [
      {
        id: `${name}-body`,
        type: 'wrapper',
        layout: { paddingTop: 40 },
        children: [
          { id: `${name}-title`, type: 'label', attributes: { text: `This is ${name}` } },
          button(`${name}-a`, 'Open a', 'a'),
          button(`${name}-b`, 'Open b', 'b', 'TRANSITION_MODAL'),
          button(`${name}-c`, 'Open c', 'c', 'TRANSITION_NONE'),
          button(`${name}-back`, 'Go back', 'navigation.back'),
        ],
      },
    ],
  },
});
const definition = {
  id: 'test',
  name: 'Test',
  launchComponentId: 'a',
  components: { a: screen('a'), b: screen('b'), c: screen('c') },
  datasources: { db: { tables: {} } },
  libraryComponentManifests: {},
};

/** In place of the browser extension to which the store shows itself. */
function showStore() {
  const look = () => (enhance: any) => (create: any) =>
    (...given: any[]) =>
      ((window as any).store = enhance(create)(...given));
  (window as any).__REDUX_DEVTOOLS_EXTENSION_COMPOSE__ = look;
}

let page: Page;
let close: () => Promise<void>;
beforeAll(async () => {
  ({ page, close } = await startApp({ definition }));
  await page.addInitScript(showStore);
});
afterAll(() => close());

const shown = () => page.locator('div:not([inert]) > * >> text=/^This is/').last().textContent();
const stack = () => page.evaluate(() => (window as any).store.getState().routes.map((route: any) => route.target + (route.leaving ? ' leaves' : '')));

test('stack, history and page agree after any navigation', async () => {
  await page.reload();
  let seed = 11;
  const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below;
  const tap = (text: string) => page.getByRole('button', { name: text }).last().click({ force: true, noWaitAfter: true }).catch(() => {});
  const moves = [
    () => tap('Open a'),
    () => tap('Open b'),
    () => tap('Open c'),
    () => tap('Go back'),
    () => page.evaluate(() => history.back()),
    () => page.evaluate(() => history.forward()),
    () => page.evaluate(() => history.go(-2)),
  ];
  await page.getByText('This is a').waitFor();
  for (let round = 0; round < 12; round++) {
    for (let i = 0; i < 12; i++) {
      await moves[random(moves.length)]!();
      await page.waitForTimeout(random(400));
    }
    await page.waitForTimeout(900);
    const standing = await stack();
    expect({ top: await shown(), depth: await page.evaluate(() => history.state.depth) }).toEqual({ top: `This is ${standing[0]}`, depth: standing.length });
  }
});
