import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { expect, test } from 'vitest';
import type { TableDefinition } from '../lib/definition/app.ts';
import { startServer } from './start.ts';
import { ask } from './testClient.ts';

const start = (data: string, tables: { [id: string]: TableDefinition }, records = {}) =>
  startServer({ definition: { id: 'a', name: 'A', datasources: { db: { tables } } }, data, records });

test('a definition that grew keeps what was there, and its first records come once', async () => {
  const data = mkdtempSync(join(tmpdir(), 'grown-'));
  const first = await start(data, { notes: { fields: { text: { type: 'text' } } } }, { notes: [{ text: 'kept' }] });
  await first.close();
  const grown = { type: { type: 'belongsTo', tableId: 'folders' } } as const;
  const tables = {
    notes: { fields: { text: { type: 'text' }, folder: grown, stars: { type: 'number' } } },
    folders: { fields: { name: { type: 'text' } } },
  } as const;
  const second = await start(data, tables, { notes: [{ text: 'again' }] });
  const folder = (await ask(`${second.url}/databases/db/tables/folders`, { name: 'F' })).data.id;
  await ask(`${second.url}/databases/db/tables/notes/1`, { stars: 3, folder }, { method: 'PUT' });
  expect((await ask(`${second.url}/databases/db/tables/notes`)).data).toMatchObject([{ text: 'kept', stars: 3, folder }]);
  await second.close();
  rmSync(data, { recursive: true });
});

test('indexes by a former rule of sorting put nothing in the former order', async () => {
  const data = mkdtempSync(join(tmpdir(), 'former-'));
  const tables = { notes: { fields: { text: { type: 'text' } } } } as const;
  const texts = [{ text: 'É' }, { text: 'f' }];
  await (await start(data, tables, { notes: texts })).close();
  const database = new DatabaseSync(join(data, 'studio.db'));
  database.function('sortKey', { deterministic: true }, text => String(text));
  database.exec('CREATE INDEX former ON notes (sortKey("text"), id); PRAGMA user_version = 1');
  database.close();
  const server = await start(data, tables);
  expect((await ask(`${server.url}/databases/db/tables/notes?sort=text`)).data).toMatchObject(texts);
  await server.close();
  rmSync(data, { recursive: true });
});

test('a clock that was set back takes no record back, and of reports only the latest stay', async () => {
  const data = mkdtempSync(join(tmpdir(), 'clock-'));
  const server = await start(data, { notes: { fields: { text: { type: 'text' } } } }, { notes: [{ text: 'early' }] });
  const database = new DatabaseSync(join(data, 'studio.db'));
  database.exec(`UPDATE notes SET updated_at = '2999-12-31T23:59:59.999Z'`);
  const note = await ask(`${server.url}/databases/db/tables/notes/1`, { text: 'late' }, { method: 'PUT' });
  expect(note.data).toMatchObject({ text: 'late', updated_at: '3000-01-01T00:00:00.000Z' });

  database.exec(`INSERT INTO "server reports" (id, at, kind, report) VALUES (1, '', 'events', ''), (10000, '', 'events', '')`);
  await ask(`${server.url}/events`, {});
  expect(database.prepare('SELECT id FROM "server reports"').all()).toEqual([{ id: 10_000 }, { id: 10_001 }]);
  database.close();
  await server.close();
  rmSync(data, { recursive: true });
});

test('no server signs sessions with a key that was cut off', async () => {
  const data = mkdtempSync(join(tmpdir(), 'key-'));
  writeFileSync(join(data, 'session.key'), '');
  await expect(start(data, {})).rejects.toThrow('session.key is damaged');
  rmSync(data, { recursive: true });
});

test.each([
  [
    'a relation without its other end',
    { a: { fields: { f: { type: { type: 'hasMany', tableId: 'a' } } } } },
    {},
    'Table a has no field f that belongs to table a.',
  ],
  [
    'a relation to nowhere',
    { a: { fields: { f: { type: { type: 'belongsTo', tableId: 'b' } } } } },
    {},
    'Field f of table a leads to table b, which the datasource lacks.',
  ],
  ['records of no table', {}, { b: [{}] }, 'The datasource has no table "b".'],
  ['a field that is none', { a: { fields: {} } }, { a: [{ f: 1 }] }, 'a has no field "f" to write.'],
])('%s is named at the start', async (_, tables, records, message) => {
  const data = mkdtempSync(join(tmpdir(), 'wrong-'));
  await expect(start(data, tables as {}, records)).rejects.toThrow(message);
  rmSync(data, { recursive: true });
});
