import { fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startServer } from '../../server/start.ts';
import { ask } from '../../server/testClient.ts';
import { connectThrough, type Line } from './test/faults.ts';
import type { Commands } from './test/phone.ts';

const definition = {
  id: 'notebook',
  name: 'Notebook',
  launchComponentId: 'home',
  components: {},
  libraryComponentManifests: {},
  datasources: {
    db: {
      usersTableId: 'people',
      tables: {
        people: { fields: { email: { type: 'text' }, password: { type: 'password' } } },
        notes: { fields: { text: { type: 'text' }, count: { type: 'number' } } },
      },
    },
  },
} as const;
const people = ['ann', 'bob'].map(email => ({ email: `${email}@notes.example`, password: 'secret' }));

// Every app is a process of its own, and on a busy machine each takes its time.
vi.setConfig({ testTimeout: 90_000, hookTimeout: 90_000 });

let server: Awaited<ReturnType<typeof startServer>>;
let line: Line;
let folder: string;
const phones: Phone[] = [];
beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), 'phone-'));
  server = await startServer({ definition, records: { people, notes: ['one', 'two', 'three'].map(text => ({ text })) } });
  line = await connectThrough(server.url);
});
afterEach(async () => {
  await Promise.all(phones.splice(0).map(phone => phone.kill()));
  line.close();
  await server.close();
  rmSync(folder, { recursive: true });
  rmSync(`${folder}.lock`, { force: true });
});

type Phone = Commands & { readonly kill: () => Promise<unknown> };

/** An app on a device that keeps what earlier apps have left there. */
async function startApp(): Promise<Phone> {
  const app = fork(join(import.meta.dirname, 'test/phone.ts'), [JSON.stringify({ url: line.url, folder, definition })], {
    stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
  });
  const calls = new Map<number, { resolve: (value: any) => void; reject: (error: Error) => void }>();
  let id = 0;
  app.on('message', ({ id, value, error }: any) => (error === undefined ? calls.get(id)!.resolve(value) : calls.get(id)!.reject(Error(error))));
  const call = (command: string, args: unknown[]) =>
    new Promise((resolve, reject) => {
      calls.set(++id, { resolve, reject });
      app.send({ id, command, args });
    });
  const kill = () => {
    const dead = once(app, 'exit');
    app.kill('SIGKILL');
    return app.exitCode === null && app.signalCode === null ? dead : undefined;
  };
  const phone = new Proxy({} as Phone, {
    get: (_, command: string) => (command === 'then' ? undefined : command === 'kill' ? kill : (...args: unknown[]) => call(command, args)),
  });
  phones.push(phone);
  await phone.open();
  return phone;
}
async function signedIn(): Promise<Phone> {
  const phone = await startApp();
  await phone.signIn('ann@notes.example');
  await phone.load();
  return phone;
}

const notes = () => `${server.url}/databases/db/tables/notes`;
const onServer = async (id: number) => (await ask(`${notes()}/${id}`)).data.text;
const soon = (check: () => Promise<void>) => vi.waitFor(check, { timeout: 60_000, interval: 20 });
const writes = () => line.arrived.filter(call => /^(PUT|DELETE)/.test(call));

/** Nothing waits any more, and the screen shows what the server has. */
const settled = (phone: Phone) =>
  soon(async () => {
    expect(await phone.waiting()).toBe(0);
    for (const id of [1, 2, 3]) expect(await phone.text(id)).toBe(await onServer(id));
  });

test('a change without an answer is shown, kept, and sent in order when the server answers again', async () => {
  const phone = await signedIn();
  line.fault = () => 'unreachable';
  expect(await phone.write(1, 'first')).toBe('kept');
  expect(await phone.write(1, 'second')).toBe('kept');
  expect(await phone.write(2, 'other')).toBe('kept');
  expect(await phone.remove(3)).toBe('kept');
  expect(await phone.text(1)).toBe('second');
  expect(await phone.toast()).toContain('Saved on this device');
  line.fault = () => undefined;
  await settled(phone);
  expect([await onServer(1), await onServer(2), await onServer(3)]).toEqual(['second', 'other', undefined]);
  expect(writes()).toHaveLength(4);
});

test('the first answer after a long silence sends what waits', async () => {
  const phone = await signedIn();
  line.fault = () => 'unreachable';
  await phone.write(1, 'changed');
  // By now the next attempt is three seconds away.
  await new Promise(resolve => setTimeout(resolve, 3300));
  line.fault = () => undefined;
  await phone.load();
  await expect.poll(() => onServer(1), { timeout: 2500 }).toBe('changed');
});

test.each([502, 'silent', 'a web page'] as const)('a change that meets %s holds up those of its own record only', async fault => {
  const phone = await signedIn();
  await phone.losePatience(2000);
  line.fault = call => (call === 'PUT /databases/db/tables/notes/1' ? fault : undefined);
  for (const text of ['first', 'second']) expect(await phone.write(1, text)).toBe('kept');
  await phone.write(2, 'other');
  await soon(async () => expect(await onServer(2)).toBe('other'));
  expect(await onServer(1)).toBe('one');
  await phone.losePatience(20_000);
  line.fault = () => undefined;
  await settled(phone);
  expect(await onServer(1)).toBe('second');
});

test('a change whose reply was lost is not made a second time', async () => {
  const phone = await signedIn();
  line.fault = () => 'reply lost';
  expect(await phone.write(1, 'mine')).toBe('kept');
  await ask(`${notes()}/1`, { text: 'later, by someone else' }, { method: 'PUT' });
  line.fault = () => undefined;
  await settled(phone);
  expect(await onServer(1)).toBe('later, by someone else');
});

test('a server in trouble is asked again; what it refuses is undone, and the rest goes on', async () => {
  const phone = await signedIn();
  line.fault = () => 'unreachable';
  for (const id of [1, 2, 3]) await phone.write(id, 'changed');
  let troubles = 4;
  line.fault = call => (call === 'PUT /databases/db/tables/notes/2' ? 422 : call.startsWith('PUT') && troubles-- > 0 ? 500 : undefined);
  await settled(phone);
  expect([await onServer(1), await onServer(2), await onServer(3)]).toEqual(['changed', 'two', 'changed']);
  expect(await phone.toast()).toBe('A fault');
});

test('a refused change is undone at once, back to what was there', async () => {
  const phone = await signedIn();
  line.fault = call => (call.startsWith('GET') ? undefined : 403);
  await expect(phone.write(1, 'changed')).rejects.toThrow();
  await expect(phone.remove(2)).rejects.toThrow();
  await settled(phone);
  expect(await phone.text(2)).toBe('two');
});

test('changes wait for the next session of the same user, and are never sent in another name', async () => {
  const phone = await signedIn();
  line.fault = () => 'unreachable';
  await phone.write(1, 'by Ann');
  line.fault = call => (call.startsWith('PUT') ? 401 : undefined);
  await soon(async () => expect(await phone.isSignedIn()).toBe(false));
  line.fault = () => undefined;
  await phone.signIn('bob@notes.example');
  await phone.load();
  expect(await phone.text(1)).toBe('one');
  await phone.write(2, 'by Bob');
  await soon(async () => expect(await phone.waiting()).toBe(1));
  await phone.signOut();
  await phone.signIn('ann@notes.example');
  await phone.load();
  await settled(phone);
  expect([await onServer(1), await onServer(2)]).toEqual(['by Ann', 'by Bob']);
});

test.each(['unreachable', 'reply lost'] as const)('an app that is killed while a change is %s leaves it to the next one', async fault => {
  const phone = await signedIn();
  line.fault = call => (call.startsWith('PUT') ? fault : undefined);
  await phone.write(1, 'changed');
  await phone.kill();
  const next = await startApp();
  await next.load();
  expect(await next.text(1)).toBe('changed');
  line.fault = () => undefined;
  await settled(next);
  expect(await onServer(1)).toBe('changed');
});

test('a change that neither the server nor the device takes has failed, and says so', async () => {
  const phone = await signedIn();
  line.fault = () => 'unreachable';
  await phone.fill(true);
  await expect(phone.write(1, 'changed')).rejects.toThrow();
  expect(await phone.text(1)).toBe('one');
  line.fault = () => undefined;
  expect(await phone.write(1, 'again')).toBe('done');
  await settled(phone);
});

test('two tabs that know of a change send it once, and both show the result', async () => {
  const one = await signedIn();
  line.fault = () => 'unreachable';
  await one.write(1, 'changed');
  const two = await startApp();
  line.fault = () => undefined;
  await two.load();
  await settled(one);
  await settled(two);
  expect(await onServer(1)).toBe('changed');
  expect(writes()).toHaveLength(1);
});

test('a change that is made while an earlier one of the same record is on its way comes after it', async () => {
  const phone = await signedIn();
  const changes = ['a', 'b', 'c', 'd'].map(text => phone.write(1, text));
  expect(await Promise.all(changes)).toEqual(['done', 'done', 'done', 'done']);
  await settled(phone);
  expect(await onServer(1)).toBe('d');
});

test('a record that someone else has deleted disappears; deleting it again has worked', async () => {
  const phone = await signedIn();
  line.fault = () => 'unreachable';
  await phone.write(1, 'changed');
  await phone.remove(2);
  for (const id of [1, 2]) await ask(`${notes()}/${id}`, undefined, { method: 'DELETE' });
  line.fault = () => undefined;
  await settled(phone);
  expect(await phone.toast()).toBe('This no longer exists.');
});

test('a new password waits for the server and is never kept', async () => {
  const phone = await signedIn();
  line.fault = () => 'unreachable';
  await expect(phone.setPassword('new')).rejects.toThrow();
  expect(await phone.waiting()).toBe(0);
  line.fault = () => undefined;
  expect(await phone.setPassword('new')).toBe('done');
});

test('a connection on which nobody answers counts as none', async () => {
  const phone = await signedIn();
  await phone.losePatience(500);
  line.fault = () => 'silent';
  expect(await phone.write(1, 'changed')).toBe('kept');
  await phone.losePatience(20_000);
  line.fault = () => undefined;
  await settled(phone);
  expect(await onServer(1)).toBe('changed');
});
