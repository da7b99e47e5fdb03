import type { BrowserContext, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { type ActionDefinition, type ActionOf, type ActionType, actionTypes, type RecordSource } from '../lib/definition/action.ts';
import type { AppDefinition } from '../lib/definition/app.ts';
import { type BindingSource, selectorTypes, sourceTypes } from '../lib/definition/binding.ts';
import type { ObjectDefinition } from '../lib/definition/screen.ts';
import { ask } from '../server/testClient.ts';
import { expectError } from '../tools/browser.ts';
import { startApp } from '../tools/harness.ts';
import { Person } from '../tools/person.ts';

const me: RecordSource = { type: sourceTypes.DATA, dataType: 'object', datasourceId: 'db', tableId: 'people', selector: { type: selectorTypes.CURRENT_USER } };
const mood: BindingSource = { type: sourceTypes.FIELD, fieldId: 'mood', source: me };
const label = (id: string, text: ObjectDefinition['attributes'], actions: readonly ActionDefinition[] = []): ObjectDefinition => ({
  id,
  type: 'label',
  layout: { padding: 12 },
  attributes: text,
  actions: actions.length ? { tap: { eventType: 'tap', actions } } : undefined,
});
const button = <T extends ActionType>(text: string, actionType: T, options: ActionOf<T>['options']) =>
  label(text, { text }, [{ id: text, actionType, options } as ActionDefinition]);
const definition: AppDefinition = {
  id: 'moods',
  name: 'Moods',
  launchComponentId: 'home',
  libraryComponentManifests: {},
  datasources: {
    db: { usersTableId: 'people', tables: { people: { fields: { email: { type: 'text' }, password: { type: 'password' }, mood: { type: 'text' } } } } },
  },
  components: {
    home: {
      id: 'home',
      name: 'Home',
      dataBindings: { mood: { type: 'binding', id: 'mood', source: mood } },
      layout: {
        fixed: [],
        body: [
          label('mood', { text: ['Mood: ', { type: 'binding', id: 'mood', source: mood }] }),
          label('place', { text: ['Place: ', { type: 'binding', id: 'place', source: { type: sourceTypes.DEVICE_LOCATION, fieldId: 'name' } }] }),
          button('Where am I?', actionTypes.LOCATION_PERMISSION, {}),
          button('Cheer up', actionTypes.UPDATE_OBJECT, { bindingId: me, fields: [{ fieldId: 'mood', source: 'glad' }] }),
          button('Bad link', actionTypes.EXTERNAL_LINK, { url: 'java\nscript:alert(1)' }),
          button('Tell me', actionTypes.PUSH_NOTIFICATION, { screenId: 'news', title: 'Curtain up', body: 'In five minutes', audience: me }),
          button('Call me back', actionTypes.PUSH_NOTIFICATION, { screenId: 'home', title: 'Look here', body: '', audience: me }),
        ],
      },
    },
    news: {
      id: 'news',
      name: 'News',
      layout: {
        fixed: [],
        body: [label('headline', { text: 'The news' }), button('And now?', actionTypes.PUSH_NOTIFICATION, { title: 'Go on', body: '', audience: me })],
      },
    },
  },
};
const start = () => startApp({ definition, user: { email: 'ann@moods.example', password: 'secret', mood: 'calm' } });
const press = (page: Page, name: string) => page.getByRole('button', { name }).click();

test('a link that would run a script is refused, with a question that the keyboard can answer', async () => {
  const { page, close } = await start();
  expectError(/This kind of link is not opened/);
  await page.getByRole('button', { name: 'Bad link' }).focus();
  await page.keyboard.down('Enter');
  const alert = page.getByRole('alertdialog', { name: 'Could not load link' });
  await alert.getByRole('button', { name: 'OK' }).waitFor();
  // A key that is held down repeats itself.
  await page.keyboard.down('Enter');
  await page.keyboard.up('Enter');
  expect(await alert.isVisible()).toBe(true);
  await page.keyboard.press('Escape');
  await alert.waitFor({ state: 'hidden' });
  expect(await page.locator(':focus').innerText()).toBe('Bad link');
  await close();
});

test('the place of the device is looked up once its user allows it', async () => {
  const { page, close } = await start();
  const place = page.getByText(/^Place: \w+/);
  await press(page, 'Where am I?');
  await page.getByRole('button', { name: 'Where am I?', disabled: false }).waitFor();
  expect(await place.count()).toBe(0);
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ latitude: 41.9, longitude: -87.6 });
  await press(page, 'Where am I?');
  await place.waitFor();
  await close();
});

test('a push reaches the open app, and a tap on it opens its screen', async () => {
  const { page, server, close } = await start();
  const someone = new Person(page);
  await someone.tap('Tell me');
  await someone.tap('In five minutes');
  await page.getByText('The news').waitFor();
  // Without a screen it leads to the first one.
  await someone.tap('And now?');
  await someone.tap('Go on');
  await page.getByText('Mood: calm').last().waitFor();
  // The screen may be open already.
  await someone.tap('Call me back');
  await page.getByText('Look here').waitFor();
  // The way back in a bar stays free beside it.
  expect((await page.getByRole('button', { name: 'Look here' }).boundingBox())!.x).toBeGreaterThan(52);
  await ask(`${server.url}/databases/db/tables/people/1`, { mood: 'proud' }, { method: 'PUT' });
  await page.getByText('Look here').click();
  await page.getByText('Mood: proud').last().waitFor();
  await close();
});

test('pushes reach a browser that has no room left', async () => {
  const { page, close } = await start();
  await page.addInitScript(() => {
    const { setItem } = Storage.prototype;
    Storage.prototype.setItem = function (key, value) {
      if (!key.startsWith('SESSION')) throw new DOMException('No room', 'QuotaExceededError');
      setItem.call(this, key, value);
    };
  });
  await page.reload();
  await press(page, 'Tell me');
  await page.getByText('In five minutes').waitFor();
  await close();
});

/** Browsers report it twice when somebody comes back. */
const hide = (page: Page, hidden = true) =>
  page.evaluate(async value => {
    Object.defineProperty(document, 'hidden', { value, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
    await new Promise(resolve => setTimeout(resolve, 1));
    if (!value) window.dispatchEvent(new Event('focus'));
  }, hidden);

test('a push that no system shows waits until somebody looks at the page', async () => {
  const { page, close } = await start();
  await page.evaluate(() => {
    class Refused {
      static permission = 'granted';
      constructor() {
        throw TypeError('Illegal constructor');
      }
    }
    Object.assign(window, { Notification: Refused });
  });
  await hide(page);
  const pushed = page.waitForResponse(/\/notifications$/);
  await press(page, 'Tell me');
  await pushed;
  await page.waitForTimeout(500);
  expect(await page.getByText('In five minutes').count()).toBe(0);
  await hide(page, false);
  await page.getByText('In five minutes').waitFor();
  await close();
});

test('many tabs leave each other a connection: one has the stream of pushes, and hands it on when it is closed', async () => {
  const { page, server, close } = await start();
  let latest = page;
  for (let tab = 2; tab <= 8; tab++) {
    await hide(latest);
    latest = await page.context().newPage();
    await latest.goto(server.url);
    await latest.getByRole('button', { name: 'Tell me' }).waitFor();
  }
  await press(latest, 'Tell me');
  await latest.getByText('In five minutes').waitFor();

  const streams: string[] = [];
  page.on('request', request => request.url().includes('/devices/') && streams.push(request.url()));
  await hide(latest);
  await latest.close();
  await expect.poll(() => streams.length).toBe(1);
  await hide(page, false);
  await press(page, 'Tell me');
  await page.getByText('In five minutes').waitFor();
  expect(streams).toHaveLength(1);
  await close();
});

test('pushes come again after somebody else has answered in the place of their service', async () => {
  const { page, close } = await start();
  expectError(/text\/event-stream/);
  await page.clock.install();
  await page.route(/devices.*notifications$/, route => route.fulfill({ contentType: 'text/html', body: 'Welcome to our Wi-Fi' }), { times: 1 });
  await Promise.all([page.waitForEvent('console', message => message.text().includes('text/event-stream')), page.reload()]);
  await page.clock.fastForward(30_000);
  await press(page, 'Tell me');
  await page.getByText('In five minutes').waitFor();
  await close();
});

test('a change without a connection is kept through a restart of the page, and sent when the connection is back', async () => {
  const { page, server, close } = await start();
  const cut = (isCut: boolean) => setWrites(page.context(), server.url, isCut);
  await page.getByText('Mood: calm').waitFor();
  expectError(/ERR_FAILED/);
  await cut(true);
  await press(page, 'Cheer up');
  await page.getByText('Saved on this device').waitFor();
  await page.reload();
  await page.getByText('Mood: glad').waitFor();
  await cut(false);
  await expect.poll(async () => (await ask(`${server.url}/databases/db/tables/people/1`)).data.mood).toBe('glad');
  await close();
});

const setWrites = (context: BrowserContext, url: string, areCut: boolean) => {
  const calls = `${url}/databases/db/tables/people/**`;
  return areCut ? context.route(calls, route => (route.request().method() === 'PUT' ? route.abort() : route.continue())) : context.unroute(calls);
};
