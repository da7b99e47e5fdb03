import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type ActionOptions, actionTypes } from '../lib/definition/action.ts';
import type { ObjectDefinition } from '../lib/definition/screen.ts';
import { expectError } from '../tools/browser.ts';
import { app, go, label, screen } from '../tools/define.ts';
import { startApp } from '../tools/harness.ts';
import { Person } from '../tools/person.ts';

const button = (text: string, target: string, transition: ActionOptions['navigate']['transition'] = 'TRANSITION_PUSH'): ObjectDefinition => ({
  ...label(text),
  layout: { padding: 12 },
  actions: { tap: { eventType: 'tap', actions: [go(target, { transition })] } },
});
const named = (name: string) =>
  screen(
    name,
    { ...label(), attributes: { text: `This is ${name}`, fontFamily: '@heading' } },
    button('Open a', 'a'),
    button('Open b', 'b', 'TRANSITION_MODAL'),
    button('Open c', 'c', 'TRANSITION_NONE'),
    button('Go back', 'navigation.back'),
    button('Open d', 'd'),
    { ...label('Ask'), actions: { tap: { eventType: 'tap', actions: [{ id: 'ask', actionType: actionTypes.EXTERNAL_LINK, options: { url: 'file:a' } }] } } },
  );
const definition = app({}, named('a'), named('b'), named('c'));

/** In place of the browser extension to which the store shows itself. */
function showStore() {
  const look =
    () =>
    (enhance: any) =>
    (create: any) =>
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

/** What is on top: on the page, in the stack and in the browser's history. */
const look = () =>
  page.evaluate(() => {
    const routes = (window as any).store.getState().routes.filter((route: any) => !route.leaving);
    const titles = [...document.querySelectorAll('#root h2')].map(({ textContent }) => textContent);
    return { page: titles.at(-1), stack: `This is ${routes[0].target}`, length: routes.length, history: history.state.depth };
  });

test('stack, history and page agree after any navigation', async () => {
  await page.reload();
  await page.getByText('This is a').waitFor();
  let seed = 3;
  const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below;
  const press = (text: string) => page.locator('div:not([inert]) > * >> role=button', { hasText: text }).last().dispatchEvent('click');
  // A browser's back from the first entry leaves the page, as it should.
  const travel = (way: number) =>
    page.evaluate(way => {
      const { depth } = history.state;
      const standing = (window as any).store.getState().routes.filter((route: any) => !route.leaving).length;
      if (Math.min(depth, standing) + way > 0) history.go(way);
    }, way);
  const moves = [
    () => press('Open a'),
    () => press('Open b'),
    () => press('Open c'),
    () => press('Go back'),
    () => travel(-1),
    () => travel(1),
    () => travel(-2),
  ];
  for (let round = 0; round < 5; round++) {
    for (let i = 0; i < 12; i++) {
      await moves[random(moves.length)]!();
      await page.waitForTimeout(random(400));
    }
    const disagreement = async () => {
      const { page, stack, length, history } = await look();
      return page !== stack || length !== history ? { page, stack, length, history } : undefined;
    };
    await expect.poll(disagreement).toBeUndefined();
  }
});

test('the focus goes to the screen that opens, and back to what has opened it', async () => {
  await page.reload();
  const opener = page.getByRole('button', { name: 'Open b' });
  await opener.press('Enter');
  const focused = page.locator(':focus');
  await focused.and(page.getByRole('region', { name: 'This is b' })).waitFor();
  await page.goBack();
  await focused.and(opener).waitFor();
});

test('the keys scroll what somebody has clicked on', async () => {
  await page.reload();
  const { width, height } = page.viewportSize()!;
  await page.setViewportSize({ width, height: 120 });
  await page.getByRole('heading', { name: 'This is a' }).click();
  await page.keyboard.press('End');
  const last = page.getByRole('button', { name: 'Open d' });
  await expect.poll(async () => (await last.boundingBox())!.y).toBeLessThan(120);
  await page.setViewportSize({ width, height });
});

test('whoever goes back from a question stays on its screen', async () => {
  await page.reload();
  const someone = new Person(page);
  await someone.tap('Open b');
  await someone.see('This is b');
  expectError(/This kind of link is not opened/);
  await someone.tap('Ask');
  await page.goBack();
  await page.getByRole('alertdialog').waitFor({ state: 'detached' });
  expect(await look()).toMatchObject({ page: 'This is b', length: 2, history: 2 });
  await page.goBack();
  await someone.see('This is a');
});

test('a screen that is missing has a way back, and a reload starts at the first one', async () => {
  await page.reload();
  const someone = new Person(page);
  await someone.tap('Open b');
  await someone.see('This is b');
  await someone.tap('Open d');
  await someone.see('Screen Missing');
  await someone.tap('Back');
  await someone.see('This is b');
  await page.reload();
  await someone.see('This is a');
  expect(await look()).toMatchObject({ length: 1, history: 1 });
});

test('an app that has no data at all starts', async () => {
  const { datasources, ...bare } = definition;
  await page.route('**/harness/definition.json', route => route.fulfill({ json: bare }));
  await page.reload();
  await new Person(page).see('This is a');
  await page.unroute('**/harness/definition.json');
});

test('a message is shown as long as any other, also when it takes the place of one', async () => {
  await page.clock.install();
  await page.reload();
  const someone = new Person(page);
  await someone.see('This is a');
  const raise = (type: string) => page.evaluate(type => void (window as any).store.dispatch({ type }), type);
  await raise('DEVICE_LOCATION_UNAVAILABLE');
  await page.clock.runFor(4000);
  await raise('UPDATE_OBJECT_KEPT');
  await page.clock.runFor(4000);
  await someone.see('Saved on this device.');
  await page.clock.runFor(3000);
  await expect.poll(() => page.getByText('Saved on this device.').count()).toBe(0);
});
