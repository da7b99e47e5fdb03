import { app } from '../app/registry/app.ts';
import { datasourceId } from '../app/registry/datasource.ts';
import { schema } from '../app/registry/schema.ts';
import { type ScreenKey, screens } from '../app/registry/screen-keys.ts';
import type { Route } from '../lib/data/routes.ts';
import { createTestServices } from '../lib/data/test/services.ts';
import type { ScreenDefinition } from '../lib/definition/screen.ts';
import { ScreenController } from '../lib/screen/controller.ts';
import { startServer } from '../server/start.ts';
import { keyOfTable } from '../server/studio/keys.ts';
import { rules } from '../server/studio/rules.ts';
import { demoPassword } from '../server/studio/sample/accounts.ts';
import { ask } from '../server/testClient.ts';
import { largeSample } from './largeStudio.ts';

/** What the server sends for a screen. */
export interface Reply {
  readonly screen: ScreenKey;
  /** What it is for: the table, and the first of the bindings that need it. */
  readonly list: string;
  readonly kilobytes: number;
}

/** In kilobytes: what a phone gets at once backstage, where the network is bad. */
export const LARGEST = 100;
/** The screens that need more, and why. */
export const exceptions: { readonly [K in ScreenKey]?: string } = {
  eventBackstageLocations: 'the device counts who is in each room: for a number the server knows no rows. Compressed it is 20 KB',
  chooseLocation: 'the same',
  deleteAllClasses: '"Select all" has to mean all classes',
  eventClassesSelect: 'the chosen ones stand below: in pages the rest of all classes would come only behind them',
  eventDancesSelect: 'the same with dances',
  showOrderWithPerformers: 'on show night all of it has to be on the phone before that is out of reach',
  showOrderWithPerformers2: 'the same list',
  eventCheckInList: 'the same evening: whoever has no connection at the door still finds everybody. Compressed it is 57 KB',
  eventDanceNotesList: 'the same evening: in pages the last dances would come only once the notes beneath them are read',
  eventAllStudents: 'whether a class takes part in the event stands in the events of each class, and those come along',
  manageClassDances: 'who dances one with another class, too, shows only in the dances of all their classes. Compressed it is 8 KB',
  facilityLocationsLog: 'which record of a location is the latest shows only among all of them',
};

const keys = new Map(Object.entries(screens).map(([key, [id]]) => [id as string, key as ScreenKey]));

/** The largest reply of every screen that is there, the largest of them first: in a studio of 1,500 students, for its owner, about its first records. */
export async function largestReplies(): Promise<readonly Reply[]> {
  const server = await startServer({ definition: app, rules, records: largeSample });
  const database = `${server.url}/databases/${datasourceId}`;
  const { token } = (await ask(`${database}/sessions`, { email: 'owner@north.example', password: demoPassword() })).data;
  const params: { [tableId: string]: number } = {};
  for (const { id } of Object.values(schema)) {
    const [first] = (await ask(`${database}/tables/${id}?limit=1`, undefined, { token })).data;
    if (first) params[`${datasourceId}.${id}`] = first.id;
  }

  const largest: Reply[] = [];
  for (const [id, component] of Object.entries(app.components)) {
    const replies = await listen(() => open(component, params, server.url, token));
    const all = replies.map(({ url, bytes }) => ({ screen: keys.get(id)!, list: nameOf(new URL(url)), kilobytes: bytes / 1024 }));
    largest.push(...all.sort((a, b) => b.kilobytes - a.kilobytes).slice(0, 1));
  }
  await server.close();
  return largest.sort((a, b) => b.kilobytes - a.kilobytes);
}

function nameOf({ pathname, searchParams }: URL) {
  const table = keyOfTable.get(pathname.split('/tables/')[1]?.split('/')[0] ?? '') ?? pathname;
  return `${table} for ${searchParams.get('bindingIds')?.split(',')[0]}`;
}

/** Has a screen ask for all that it shows first. What it does on a visit is left out: some sign out. */
async function open({ onVisit, ...component }: ScreenDefinition, params: Route['params'], url: string, token: string) {
  const services = createTestServices(url, app, {}, { disableAnalytics: true });
  const { dispatch, getState, restored } = services.getStore();
  await restored;
  dispatch({ type: 'LOAD_SUCCESS', datasourceId, token });
  dispatch({ type: 'NAVIGATE', route: { target: component.id, params } });
  const controller = new ScreenController(component, getState().routes[0]!, services);
  await new Promise<void>((resolve, reject) => {
    const late = setTimeout(() => reject(Error(`${component.name} was not answered.`)), 10_000);
    controller.subscribe(() => {
      if (!controller.paging.getRound()) return;
      clearTimeout(late);
      resolve();
    });
    controller.open();
  }).finally(() => controller.close());
}

/** The replies that come while something goes on. */
async function listen(work: () => Promise<void>) {
  const { fetch } = globalThis;
  const heard: { readonly url: string; readonly bytes: number }[] = [];
  globalThis.fetch = async (url, options) => {
    const reply = await fetch(url, options);
    const body = await reply.arrayBuffer();
    heard.push({ url: String(url), bytes: body.byteLength });
    return new Response(body, reply);
  };
  await work().finally(() => (globalThis.fetch = fetch));
  return heard;
}
