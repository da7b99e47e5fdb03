import { cpSync, mkdtempSync, readdirSync, readFileSync, renameSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Definition } from '../services.ts';
import { startServer } from '../start.ts';
import { ask } from '../testClient.ts';

const definition: Definition = {
  id: 'school',
  name: 'School',
  datasources: {
    db: { usersTableId: 'people', tables: { people: { fields: { email: { type: 'text' }, username: { type: 'text' }, password: { type: 'password' } } } } },
  },
};
const folder = mkdtempSync(join(tmpdir(), 'sessions-'));
const start = () =>
  startServer({
    definition,
    data: folder,
    records: { people: [{ email: 'Ann@school.example', username: 'ann', password: 'first' }, { email: 'guest@school.example' }] },
    identify: async ({ token }) =>
      token === 'vouched' ? { email: 'ann@school.example', payload: { id: 'outside', authToken: 'key' }, retcode: 7 } : undefined,
  });
let server: Awaited<ReturnType<typeof start>>;
beforeAll(async () => {
  server = await start();
});
afterAll(async () => {
  await server.close();
  rmSync(folder, { recursive: true });
});

const sessions = (path: string, body: object, token?: string) => ask(`${server.url}/databases/db/sessions${path}`, body, { token });
const signIn = async (password: string) => (await sessions('', { email: 'ann@school.example', password })).data;
const me = async (token: string, fields?: object) => ask(`${server.url}/databases/db/tables/users/1`, fields, { token, method: fields ? 'PUT' : 'GET' });

test('a session is opened by address or name, and its token names the account', async () => {
  for (const name of [{ email: 'ann@SCHOOL.example' }, { username: 'ann' }]) {
    const { token, temporary } = (await sessions('', { ...name, password: 'first' })).data;
    expect(JSON.parse(atob(token.split('.')[1]))).toMatchObject({ userId: 1 });
    expect(temporary).toBeUndefined();
  }
  for (const wrong of [
    { email: 'ann@school.example', password: 'First' },
    { email: 'nobody@school.example', password: 'first' },
    { email: 'guest@school.example', password: '' },
    { password: 'first' },
    { email: { a: 1 }, password: null },
  ])
    expect(await sessions('', wrong)).toMatchObject({ status: 400, data: { message: 'This email address and password do not belong together.' } });
});

test('a password in an older form still opens a session, and is stored anew by that', async () => {
  const database = new DatabaseSync(join(folder, 'studio.db'));
  const stored = () => database.prepare('SELECT password FROM people WHERE id = 1').get()!.password;
  database.prepare('UPDATE people SET password = ? WHERE id = 1').run('YSBzYWx0IG9mIDE2IGJ5Lg==.tTd/oVj9mrRfBLTAFbm9r8DLLk9YgQDH3OR2mLiYJIs=');
  for (const _ of ['older', 'newer']) {
    expect((await signIn('first')).token).toBeTruthy();
    expect(stored()).toMatch(/\.argon2id$/);
  }
  database.close();
});

test('whoever tries many passwords waits, and nobody else', async () => {
  const signInFrom = async (address: string, password = 'first') => {
    const headers = { 'X-Forwarded-For': `made up, ${address}` };
    return (await ask(`${server.url}/databases/db/sessions`, { email: 'ann@school.example', password }, { headers })).status;
  };
  // In IPv6 one machine can have all of these.
  const replies = await Promise.all(Array.from({ length: 50 }, (_, n) => signInFrom(`2001:db8:1:2::${n}`, 'guess')));
  expect(replies.filter(status => status === 400).length).toBeLessThan(15);

  const timed = async (address: string) => {
    const started = performance.now();
    expect(await signInFrom(address)).toBe(200);
    return performance.now() - started;
  };
  const elsewhere = [await timed('203.0.113.5'), await timed('2001:db8:1:3::1')];
  const here = await timed('2001:db8:1:2:3:4:5:6');
  const afterwards = await timed('2001:db8:1:2::1');
  expect(here).toBeGreaterThan(1000 + Math.max(...elsewhere, afterwards));
});

test('a token that was tampered with, or made elsewhere, opens nothing', async () => {
  const { token } = await signIn('first');
  const [head, , signature] = token.split('.');
  const forged = btoa(JSON.stringify({ userId: 1, session: 1 })).replace(/=/g, '');
  for (const bad of [`${head}.${forged}.${signature}`, `${head}.${forged}.`, 'x', `${token}x`]) expect((await me(bad)).status).toBe(401);
  expect((await me(token)).status).toBe(200);
});

test('a forgotten password is replaced by way of the mail, and ends the other sessions', async () => {
  const [here, elsewhere] = [await signIn('first'), await signIn('first')];
  const known = await sessions('/forgot_password', { email: 'ann@school.example', appName: 'School' });
  // Asked again at once, perhaps by somebody else, it sends nothing new: what was mailed still works.
  await sessions('/forgot_password', { email: 'ann@school.example', appName: 'School' });
  const unknown = await sessions('/forgot_password', { email: 'nobody@school.example', appName: 'School' });
  expect([known.status, known.data]).toEqual([unknown.status, unknown.data]);
  const [mail, ...others] = readdirSync(join(folder, 'outbox')).map(name => readFileSync(join(folder, 'outbox', name), 'utf8'));
  expect(others).toEqual([]);
  const mailed = mail!.match(/^ {4}(\w+)$/m)![1]!;

  expect((await signIn('first')).temporary).toBeUndefined();
  const { token, temporary } = await signIn(mailed);
  expect(temporary).toBe(true);
  expect((await sessions('/reset_password', { id: 1, password: '' }, token)).data).toEqual({ message: 'Passwords can not be empty' });
  expect((await sessions('/reset_password', { id: 2, password: 'x' }, token)).status).toBe(403);
  expect((await sessions('/reset_password', { id: 1, password: 'second' })).status).toBe(403);
  expect((await sessions('/reset_password', { id: 1, password: 'second' }, token)).status).toBe(200);
  expect((await me(token)).status).toBe(200);
  for (const dead of [here, elsewhere]) expect((await me(dead.token)).status).toBe(401);
  for (const old of ['first', mailed]) expect((await sessions('', { email: 'ann@school.example', password: old })).status).toBe(400);
});

test('a password is kept when none is written, and told by nobody', async () => {
  const { token } = await signIn('second');
  const reply = await me(token, { username: 'anna', password: null });
  expect(reply.data).toMatchObject({ username: 'anna' });
  expect(reply.data).not.toHaveProperty('password');
  expect((await signIn('second')).token).toBeTruthy();
});

test('an outside identity opens a session when the server has it confirmed', async () => {
  for (const [path, body] of [
    ['', { oauth: true }],
    ['/external_login', {}],
  ] as const) {
    const { data } = await sessions(path, { ...body, token: 'vouched' });
    expect(data.retcode).toBe(7);
    expect(JSON.parse(atob(data.token.split('.')[1]))).toMatchObject({ userId: 1, id: 'outside', authToken: 'key' });
    expect((await sessions(path, { ...body, token: 'mine', email: 'ann@school.example' })).status).toBe(400);
  }
});

test('whoever signed up after a backup is not signed in as somebody else when that is put back', async () => {
  const backup = `${folder}-backup`;
  const signUp = async (email: string) => {
    const { data } = await ask(`${server.url}/databases/db/tables/users`, { email, password: 'new' });
    return { id: data.id, token: (await sessions('', { email, password: 'new' })).data.token };
  };
  await server.close();
  cpSync(folder, backup, { recursive: true });
  server = await start();
  const ben = await signUp('ben@school.example');
  await server.close();
  rmSync(folder, { recursive: true });
  renameSync(backup, folder);
  server = await start();
  const cleo = await signUp('cleo@school.example');
  expect(cleo.id).toBe(ben.id);
  expect((await me(ben.token)).status).toBe(401);
});

test('sessions outlive a restart, and end with their account', async () => {
  const { token } = await signIn('second');
  await server.close();
  server = await start();
  expect((await me(token)).status).toBe(200);
  expect((await ask(`${server.url}/databases/db/tables/users/1`, undefined, { token, method: 'DELETE' })).status).toBe(200);
  expect((await me(token)).status).toBe(401);
});
