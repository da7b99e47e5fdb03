import { expect, test } from 'vitest';
import { drawPaper } from './drawPaper.ts';
import { print } from './print.ts';
import { readPdf } from './test/readPdf.ts';

const paper = { title: 'Program', show: 'Ночь & Frost', about: ['Friday', 'Lakeside Theater'], blocks: [] };
const names = ["O'Rourke, Aisha", 'Brandt-Okafor, Jean-Luc', 'Featherstonehaugh-Montgomery, Maximiliana-Josephine', 'Яковлева, Надежда', 'Dvořák, Zoë'];
const many = Array.from({ length: 20 }, () => names).flat();

test('each page names the show, its number and what it goes on with, and names stand there as people wrote them', () => {
  const cast = many.map(name => name.replaceAll(' ', '\u00a0')).join(', ');
  const notes = [
    ['Light', 'Left → right ✓'],
    ['Nothing', '🎉\u200b'],
  ] as const;
  const table = { columns: { In: 0, Performer: 2, Room: 1 }, rows: many.map(name => ['', name, 'Green Room']) };
  const pages = readPdf(drawPaper({ ...paper, blocks: [{ heading: 'Снег', text: cast, notes }, table] }));
  expect(pages.length).toBeGreaterThan(4);
  for (const [n, texts] of pages.entries()) {
    expect(texts).toEqual(expect.arrayContaining([`Page ${n + 1} of ${pages.length}`, n ? 'Program · Ночь & Frost' : 'Ночь & Frost']));
    expect(texts.some(text => ['Снег', 'Снег (continued)', 'Performer'].includes(text))).toBe(true);
  }
  const all = pages.flat().join(' ');
  for (const name of names) expect(all.split(name).length - 1).toBe(2 * 20);
  expect(all).toContain('Left -> right');
  expect(all).not.toMatch(/Nothing|\ufffd/);
});

test('a heading longer than a page leaves room for what follows it', () => {
  expect(readPdf(drawPaper({ ...paper, blocks: [{ heading: 'Frost '.repeat(900), text: many.join(', ') }] })).length).toBeLessThan(5);
});

test('a document that fails stops no other', async () => {
  const results = await Promise.allSettled([paper, { ...paper, blocks: [null as never] }, paper].map(print));
  expect(results.map(({ status }) => status)).toEqual(['fulfilled', 'rejected', 'fulfilled']);
});
