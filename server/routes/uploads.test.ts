import { randomBytes } from 'node:crypto';
import { mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { statfs } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { startServer } from '../start.ts';
import { ask, query } from '../testClient.ts';

vi.mock('node:fs/promises', { spy: true });

let server: Awaited<ReturnType<typeof startServer>>;
const data = mkdtempSync(join(tmpdir(), 'uploads-'));
beforeAll(async () => {
  const fields = { photo: { type: 'image' }, sheet: { type: 'file' }, text: { type: 'text' } } as const;
  server = await startServer({ definition: { id: 'files', name: 'Files', datasources: { db: { tables: { notes: { fields } } } } }, data });
});
afterAll(async () => {
  await server.close();
  rmSync(data, { recursive: true });
});

const send = (filename: string, base64: string) => ask(`${server.url}/uploads${query({ filename })}`, base64);
const upload = async (filename: string, content: Buffer | string) => (await send(filename, Buffer.from(content).toString('base64'))).data;
const fetchFile = (url: string, headers = {}) => fetch(`${server.url}/uploads/${url}`, { headers });

test('a picture comes upright and in the size that is asked for', async () => {
  const sideways = await sharp({ create: { width: 400, height: 200, channels: 3, background: '#123' } })
    .withMetadata({ orientation: 6 })
    .jpeg()
    .toBuffer();
  const { url, size } = await upload('Stage photo.jpg', sideways);
  expect(size).toBe(sideways.length);
  // As an iPhone calls it.
  const { url: misnamed } = await upload('IMG_0001.HEIC', sideways);
  for (const [asked, width, height] of [
    ['?orient', 200, 400],
    ['?orient&w=50&dpr=2', 100, 200],
    ['?w=80&h=80&fit=crop', 80, 80],
    ['?w=9999', 200, 400],
    ['?w=-1&h=x', 200, 400],
  ] as const)
    for (const name of [url, misnamed]) {
      const reply = await fetchFile(name + asked);
      expect(reply.headers.get('Content-Type')).toBe('image/jpeg');
      expect(await sharp(await reply.arrayBuffer()).metadata()).toMatchObject({ width, height });
    }
});

test('a picture is drawn once in each size, and all sizes go with it', async () => {
  const square = (background: string) =>
    sharp({ create: { width: 99, height: 99, channels: 3, background } })
      .png()
      .toBuffer();
  const { url } = await upload('square.png', await square('#fff'));
  const colorAt = async (size: string) => (await sharp(await (await fetchFile(url + size)).arrayBuffer()).stats()).channels[0]!.mean;
  expect(await colorAt('?w=9')).toBe(255);
  writeFileSync(join(data, 'uploads', url), await square('#000'));
  expect([await colorAt('?w=9'), await colorAt('?w=8')]).toEqual([255, 0]);

  const notes = `${server.url}/databases/db/tables/notes`;
  const { id } = (await ask(notes, { photo: url })).data;
  await ask(`${notes}/${id}`, undefined, { method: 'DELETE' });
  await expect.poll(async () => (await fetchFile(`${url}?w=9`)).status).toBe(404);
});

test('nobody waits for the pictures that somebody else asks for in many sizes', async () => {
  const photo = await sharp({ create: { width: 3000, height: 3000, channels: 3, background: '#123' } })
    .jpeg()
    .toBuffer();
  const [wanted, other] = await Promise.all(['a.jpg', 'b.jpg'].map(async name => (await upload(name, photo)).url));
  let drawn = 0;
  const sizes = Array.from({ length: 50 }, async (_, n) => {
    await (await fetchFile(`${wanted}?w=${2000 + n}`)).bytes();
    drawn++;
  });
  await (await fetchFile(`${other}?w=9`, { 'X-Forwarded-For': '203.0.113.5' })).bytes();
  expect(drawn).toBeLessThan(25);
  await Promise.all(sizes);
});

test('of a damaged picture comes as much as there is, and nothing in its size that can not be drawn', async () => {
  const photo = await sharp({ create: { width: 400, height: 400, channels: 3, background: '#123' } })
    .jpeg()
    .toBuffer();
  const half = await upload('half.jpg', photo.subarray(0, photo.length - 20));
  const none = await upload('none.webp', 'RIFF1234WEBP, and no picture');
  const statuses = [`${half.url}?w=40`, none.url, `${none.url}?w=40`].map(async address => (await fetchFile(address)).status);
  expect(await Promise.all(statuses)).toEqual([200, 200, 404]);
});

test('a drawing without an end goes out as the file that it is, and holds up no other picture', async () => {
  // Each rule is held against each element, as soon as somebody asks how large the drawing is.
  const endless = `<style>${'g{}'.repeat(99_999)}</style>${'<g/>'.repeat(99_999)}`;
  const drawing = (inner: string) => `<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9">${inner}</svg>`;
  const urls = await Promise.all([endless, ''].map(async inner => (await upload('a.svg', drawing(inner))).url));
  const [file, picture] = await Promise.all(urls.map(async url => Object.fromEntries((await fetchFile(url)).headers)));
  expect(file).toMatchObject({ 'content-type': 'application/octet-stream', 'cache-control': 'no-cache' });
  expect(picture).toMatchObject({ 'content-type': 'image/png', 'cache-control': 'public, max-age=31536000, immutable' });
});

test('a file comes back as it was, in parts too, and never as a page', async () => {
  const text = 'alert("ä")';
  for (const [name, type] of [
    ['page.html', 'application/octet-stream'],
    ['run.js', 'application/octet-stream'],
    ['notes.txt', 'text/plain; charset=utf-8'],
    ['tune.wav', 'audio/wav'],
    ['broken.png', 'image/png'],
  ]) {
    const reply = await fetchFile((await upload(name!, text)).url);
    expect([name, reply.headers.get('Content-Type'), await reply.text()]).toEqual([name, type, text]);
    expect(reply.headers.get('X-Content-Type-Options')).toBe('nosniff');
  }
  // In several pieces, and with each number of signs that fill up the last one.
  for (const more of [0, 1, 2]) {
    const film = randomBytes(300_000 + more);
    expect(film.equals(await (await fetchFile((await upload('film.mp4', film)).url)).bytes())).toBe(true);
  }
  const part = await fetchFile((await upload('tune.wav', '0123456789')).url, { Range: 'bytes=2-4' });
  expect([part.status, await part.text()]).toEqual([206, '234']);
  const drawing = await fetchFile(
    (await upload('mark.svg', '<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><script>alert(1)</script></svg>')).url,
  );
  expect(drawing.headers.get('Content-Type')).toBe('image/png');
});

test('a name leads nowhere else, and is never given twice', async () => {
  const names = ['../../studio.db', '/etc/passwd', '..', '', 'a'.repeat(5000), 'ä\0\n"<>.txt', 'same.txt', 'same.txt'];
  const urls = await Promise.all(names.map(async name => (await upload(name, 'x')).url));
  expect(new Set(urls).size).toBe(names.length);
  for (const url of urls) {
    expect(url).toMatch(/^[\w-]{36}-[\w.-]{0,60}$/);
    expect(await (await fetchFile(url)).text()).toBe('x');
  }
  await sharp({ create: { width: 9, height: 9, channels: 3, background: '#123' } }).toFile(join(data, 'outside.png'));
  for (const path of ['..%2foutside.png', '..%2fstudio.db', '..%2f..%2fetc%2fpasswd', '%2e%2e/studio.db', 'studio.db', '%00'])
    expect((await fetchFile(path)).status).toBe(404);
});

test('a file goes with the last record that names it, and some hours after another has taken its place', async () => {
  const notes = `${server.url}/databases/db/tables/notes`;
  const [photo, sheet, text, other, newer] = await Promise.all(['a.jpg', 'b.txt', 'c.pdf', 'd.pdf', 'e.pdf'].map(async name => (await upload(name, 'x')).url));
  const left = async () => {
    const files = Object.entries({ photo, sheet, text, other });
    return Promise.all(files.map(async ([name, url]) => ((await fetchFile(url)).ok ? name : '')));
  };
  const make = async (fields: object) => `${notes}/${(await ask(notes, fields)).data.id}`;
  const first = await make({ photo, sheet: { url: sheet, filename: 'b.txt' }, text });
  const second = await make({ photo: { url: photo }, text: `See ${server.url}/uploads/${text}` });
  await ask(first, undefined, { method: 'DELETE' });
  await expect.poll(left).toEqual(['photo', '', 'text', 'other']);
  await ask(second, { photo, text: 'See there' }, { method: 'PUT' });
  await expect.poll(left).toEqual(['photo', '', '', 'other']);
  const third = await make({ text: other });
  await ask(third, { text: newer }, { method: 'PUT' });
  await ask(second, { photo: null }, { method: 'PUT' });
  await expect.poll(left).toEqual(['', '', '', 'other']);
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 7 * 3_600_000 });
  await ask(third, {}, { method: 'PUT' });
  vi.useRealTimers();
  await expect.poll(left).toEqual(['', '', '', '']);
});

test('what is too large or damaged is refused', async () => {
  const message = 'This file is too large. It can have up to 50 MB.';
  expect(await send('a.txt', 'a'.repeat(75 * 2 ** 20))).toMatchObject({ status: 413, data: { message } });
  expect((await send('a.txt', 'data:text/plain;base64,AAAA')).status).toBe(400);
});

test('files leave room on the disk for everything else', async () => {
  const before = readdirSync(join(data, 'uploads'));
  vi.mocked(statfs).mockResolvedValueOnce({ bavail: 200_000, blocks: 10 ** 9, bsize: 4096 } as never);
  expect((await send('a.txt', 'AAAA')).status).toBe(507);
  expect(readdirSync(join(data, 'uploads'))).toEqual(before);
});
