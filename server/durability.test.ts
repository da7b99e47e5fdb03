import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createInterface } from 'node:readline';
import { afterAll, expect, test } from 'vitest';
import { datasourceId } from '../app/registry/datasource.ts';
import { schema } from '../app/registry/schema.ts';
import { fieldId, fieldsOf } from './studio/keys.ts';
import { demoPassword } from './studio/sample/accounts.ts';
import { ask, query, where } from './testClient.ts';

const folder = mkdtempSync(join(tmpdir(), 'durability-'));
const running = new Map<ChildProcess, Promise<unknown>>();
afterAll(async () => {
  await Promise.all([...running.keys()].map(stop));
  rmSync(folder, { recursive: true });
});

/** Where a largest file is given, in half kilobytes, a larger one fails half-way, as on a full disk. */
async function start(largestFile?: number) {
  const server = [process.execPath, join(import.meta.dirname, 'main.ts')] as const;
  const [command, ...words] = largestFile ? ['sh', '-c', `ulimit -f ${largestFile} && exec "$0" "$@"`, ...server] : server;
  // As on a small machine.
  const NODE_OPTIONS = '--max-old-space-size=200';
  const child = spawn(command, words, { env: { ...process.env, NODE_OPTIONS, PORT: '0', DATA: folder } });
  running.set(child, once(child, 'exit'));
  for await (const line of createInterface(child.stdout)) {
    const url = line.match(/^Studio server ready at (\S+)$/)?.[1];
    if (!url) continue;
    const { token } = (await ask(`${url}/databases/${datasourceId}/sessions`, { email: 'owner@north.example', password: demoPassword() })).data;
    return { child, url, classes: `${url}/databases/${datasourceId}/tables/${schema.Classes.id}`, token };
  }
  throw Error('The server did not start.');
}
/** Without a chance to finish anything. */
async function stop(child: ChildProcess) {
  child.kill('SIGKILL');
  await running.get(child);
}

const SENT = 100;
const name = fieldId('Classes', 'NameOfClassGroup');
const students = fieldId('Classes', 'Students');
const someStudents = Array.from({ length: 40 }, (_, n) => 1001 + n);
const aClass = (NameOfClassGroup: string) => fieldsOf('Classes', { NameOfClassGroup, Studio: 1001, Students: someStudents });

test('a server killed while it writes keeps what it confirmed, and nothing by halves', async () => {
  let { child, classes, token } = await start();
  const send = (n: number) => ask(classes, aClass(`Killed ${n}`), { token, headers: { 'Idempotency-Key': `key ${n}` } });
  const confirmed = new Set<number>();
  const sent = Array.from({ length: SENT }, async (_, n) => {
    if ((await send(n)).status === 201) confirmed.add(n);
    if (confirmed.size === 20) child.kill('SIGKILL');
  });
  await Promise.allSettled(sent);
  await stop(child);
  expect(confirmed.size).toBeLessThan(SENT);

  ({ child, classes, token } = await start());
  const written = async () =>
    (await ask(classes + query({ ...where(name, 'contains', 'Killed'), counts: students }), undefined, { token })).data as { [field: string]: unknown }[];
  const before = await written();
  const names = before.map(record => record[name]);
  for (const n of confirmed) expect(names).toContain(`Killed ${n}`);
  expect(new Set(before.map(record => record[`${students}_count`]))).toEqual(new Set([someStudents.length]));

  // The app sends all of it again, as it does when replies were lost.
  await Promise.all(Array.from({ length: SENT }, (_, n) => send(n)));
  const after = await written();
  expect(after.length).toBe(SENT);
  expect(new Set(after.map(record => record[name])).size).toBe(SENT);
});

test('what a killed server was doing has failed: nobody waits for it any more', async () => {
  const { child, url, token } = await start();
  const tables = `${url}/databases/${datasourceId}/tables`;
  const event = `${tables}/${schema.Events.id}/1001`;
  await ask(event, fieldsOf('Events', { PDFFlowStep: 2 }), { method: 'PUT', token });
  const made = await ask(`${tables}/${schema.Jobs.id}`, fieldsOf('Jobs', { Status: 'In Progress', Count: 1, Event: 1001, Studio: 1001 }), { token });
  await stop(child);

  const next = await start();
  const read = async (record: string) => (await ask(record.replace(url, next.url), undefined, { token })).data;
  expect(await read(event)).toMatchObject(fieldsOf('Events', { PDFFlowStep: 1 }));
  expect(await read(`${tables}/${schema.Jobs.id}/${made.data.id}`)).toMatchObject(fieldsOf('Jobs', { Status: 'Failed', Count: 0 }));
});

test('two servers and many hands on one file lose no write', async () => {
  const [one, two] = await Promise.all([start(), start()]);
  const { id } = (await ask(one.classes, aClass('Shared'), { token: one.token })).data;
  const texts = ['Location', 'TimeOfClass', 'DayOfClass', 'NameOfInstructor', 'VideoLink', 'MiscNotesOrLink'] as const;
  const replies = await Promise.all(
    texts.flatMap((field, n) => {
      const { classes, token } = n % 2 ? one : two;
      return [
        ask(`${classes}/${id}`, fieldsOf('Classes', { [field]: `new ${field}` }), { method: 'PUT', token }),
        ask(classes, aClass('Twice'), { token: one.token, headers: { 'Idempotency-Key': 'the same' } }),
      ];
    }),
  );
  expect(new Set(replies.map(reply => reply.status))).toEqual(new Set([200, 201]));
  const { data } = await ask(`${two.classes}/${id}`, undefined, { token: two.token });
  expect(data).toMatchObject(fieldsOf('Classes', Object.fromEntries(texts.map(field => [field, `new ${field}`]))));
  expect((await ask(two.classes + query(where(name, '==', 'Twice')), undefined, { token: two.token })).data.length).toBe(1);
});

test('an upload that does not fit leaves nothing on the disk', async () => {
  const { url } = await start(10 * 2048);
  const uploads = () => readdirSync(join(folder, 'uploads')).length;
  const before = uploads();
  const upload = (megabytes: number) => ask(`${url}/uploads`, Buffer.alloc(megabytes * 2 ** 20).toString('base64'));
  expect([(await upload(12)).status, uploads()]).toEqual([500, before]);
  expect([(await upload(8)).status, uploads()]).toEqual([201, before + 1]);
});

test('large files that arrive all at once do not take all memory', async () => {
  const { url } = await start();
  const film = Buffer.alloc(40 * 2 ** 20).toString('base64');
  const replies = await Promise.all(Array.from({ length: 5 }, () => ask(`${url}/uploads`, film)));
  expect(replies.map(({ status }) => status)).toEqual(Array(5).fill(201));
});
