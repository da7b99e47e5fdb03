import { expect, test } from 'vitest';
import type { AppDefinition } from '../lib/definition/app.ts';
import type { BindingSource } from '../lib/definition/binding.ts';
import type { ObjectDefinition } from '../lib/definition/screen.ts';
import { tune } from '../libraries/gallery/tune.ts';
import { manifests } from '../libraries/manifests.ts';
import { ask } from '../server/testClient.ts';
import { startApp } from '../tools/harness.ts';

const dances = { datasourceId: 'db', tableId: 'dances' };
const given: BindingSource = { type: 'data', dataType: 'object', ...dances, selector: { type: 'ROUTE_PARAM_SELECTOR' } };
const all = { id: 'songs', type: 'binding', source: { type: 'data', dataType: 'list', ...dances } } as const;
const field = (source: BindingSource, fieldId: string, dataType: 'text' | 'file' = 'text', more?: object): BindingSource => ({
  type: 'field',
  fieldId,
  dataType,
  source,
  ...more,
});
const bound = (id: string, source: BindingSource) => ({ id, type: 'binding', bindingType: 'libraryProp', source }) as const;

const place = (id: string, libraryName: string, componentName: string, attributes: object, target?: string, at?: string): ObjectDefinition => ({
  id,
  type: 'libraryComponent',
  attributes: { libraryName, componentName, ...attributes },
  actionRefs: at ? [`attributes.${at}`] : [],
  actions: target ? { go: { actions: [{ id: 'go', actionType: 'navigate', options: { target, transition: 'TRANSITION_NONE' } }] } } : {},
});
const go = { type: 'actionRef', actionId: 'go' };
const material = '@vavododor/material-components';
const bar = place('bar', material, 'AppBar', { leftIcon: { enabled: true, icon: 'arrow-back', action: go } }, 'navigation.back', 'leftIcon.action');

const icons = { enabled: true, playIconName: 'play-arrow', pauseIconName: 'pause' };
const url = bound('url', field(field(given, 'music', 'file'), 'url', 'text', { isUploadURL: true }));
const name = bound('name', field({ type: 'data', dataType: 'object', ...dances, selector: { type: 'LIST_ITEM_SELECTOR', listObjectId: 'songs' } }, 'name'));

const app = (keepPlaying: boolean): AppDefinition => ({
  id: 'music',
  name: 'Music',
  launchComponentId: 'songs',
  components: {
    songs: {
      id: 'songs',
      name: 'Songs',
      layout: { fixed: [], body: [place('list', material, 'SimpleList', { items: all, onPress: go, firstLine: { text: name } }, 'player', 'onPress')] },
      dataBindings: { songs: all },
    },
    player: {
      id: 'player',
      name: 'Player',
      layout: {
        fixed: [bar],
        body: [{ ...place('sound', '@zarvo/audio-player', 'AudioPlayer', { url, keepPlaying, playPauseButtons: icons }), layout: { marginTop: 80 } }],
      },
      dataBindings: { url },
    },
  },
  libraryComponentManifests: manifests,
  datasources: { db: { tables: { dances: { fields: { name: { type: 'text' }, music: { type: 'file' } } } } } },
});

async function listen(keepPlaying: boolean) {
  const { page, server, close } = await startApp({ definition: app(keepPlaying) });
  for (const [name, seconds] of [
    ['Waltz', 40],
    ['Strut', 20],
  ] as const) {
    const { data } = await ask(`${server.url}/uploads?filename=${name}.wav`, tune(seconds).split(',')[1]);
    await ask(`${server.url}/databases/db/tables/dances`, { name, music: { ...data, filename: `${name}.wav` } });
  }
  await page.reload();
  const slider = page.getByRole('slider');
  return {
    open: (name: string) => page.getByText(name).last().click(),
    leave: async () => {
      await page.getByRole('button', { name: 'back' }).click();
      await slider.waitFor({ state: 'detached' });
    },
    press: (name: 'Play' | 'Pause') => page.getByRole('button', { name, exact: true }).click(),
    shows: (name: 'Play' | 'Pause') => page.getByRole('button', { name, exact: true }).waitFor(),
    seek: async (part: number) => {
      const { width, height } = (await slider.boundingBox())!;
      await slider.click({ position: { x: width * part, y: height / 2 } });
    },
    position: async () => Number(await slider.getAttribute('aria-valuenow')),
    /** What the system's media controls show. */
    system: () => page.evaluate(() => navigator.mediaSession.playbackState),
    close,
  };
}

test('music plays on when its screen is left, and is found there again', async () => {
  const { open, leave, press, shows, seek, position, system, close } = await listen(true);
  await open('Waltz');
  await press('Play');
  await seek(0.5);
  await expect.poll(position).toBeGreaterThan(20);
  await leave();
  expect(await system()).toBe('playing');
  await open('Waltz');
  await shows('Pause');
  const found = await position();
  expect(found).toBeGreaterThan(20);
  await expect.poll(position).toBeGreaterThan(found);

  // One player for the whole app: another track takes its place, and waits to be played.
  await leave();
  await open('Strut');
  await shows('Play');
  await expect.poll(async () => [await position(), await system()]).toEqual([0, 'paused']);

  await press('Play');
  await shows('Pause');
  await seek(0.93);
  await shows('Play');
  await expect.poll(position).toBe(0);
  await close();
});

test('music that belongs to its screen stops when that is left', async () => {
  const { open, leave, press, system, close } = await listen(false);
  await open('Waltz');
  await press('Play');
  await expect.poll(system).toBe('playing');
  await leave();
  await expect.poll(system).toBe('paused');
  await close();
});
