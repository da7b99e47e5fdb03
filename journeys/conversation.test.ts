import { expect, test } from 'vitest';
import { all, app, bind, field, inRow, label, list, screen } from './define.ts';
import { startApp } from './harness.ts';
import { Person } from './person.ts';

const send = { id: 'send', actionType: 'createObject', options: { datasourceId: 'db', tableId: 'notes', fields: [{ fieldId: 'text', source: 'Newest' }] } };
const chat = screen('chat', list('notes', all('notes'), [label(bind(field(inRow('notes', 'notes'), 'text')))]));
const button = { ...label('Send'), actions: { tap: { eventType: 'tap', actions: [send] } } };
const definition = app(
  { notes: { fields: { text: { type: 'text' } } } },
  { ...chat, reverseScroll: true, layout: { ...chat.layout, fixed: [{ id: 'bar', type: 'wrapper', layout: { paddingTop: 20 }, children: [button] }] } },
);

test('a conversation stays at its end while it grows, unless its reader has left it', async () => {
  // Long enough that most rows are first drawn on the way, and none as high as the next.
  const notes = Array.from({ length: 401 }, (_, i) => ({ text: `Note ${i}${'\nand more'.repeat(i % 5)}` }));
  const { page, close } = await startApp({ definition, records: { notes } });
  const someone = new Person(page);
  const isSeen = (text: string) =>
    expect.poll(() =>
      page
        .getByText(text, { exact: true })
        .last()
        .evaluate(one => one.getBoundingClientRect().bottom <= innerHeight),
    );
  await someone.see('Note 400');
  await isSeen('Note 400').toBe(true);
  await someone.tap('Send');
  await someone.see('Newest');
  await isSeen('Newest').toBe(true);

  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, -900);
  await isSeen('Note 400').toBe(false);
  const { y } = (await page.getByText('Note 385', { exact: true }).boundingBox())!;
  await someone.tap('Send');
  await page.locator('[aria-busy=true]').waitFor({ state: 'detached' });
  await page.waitForTimeout(500);
  expect((await page.getByText('Note 385', { exact: true }).boundingBox())!.y).toBeCloseTo(y, 0);
  await close();
});
