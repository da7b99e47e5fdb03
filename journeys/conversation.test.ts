import { expect, test } from 'vitest';
import { all, app, bind, create, field, inRow, label, list, screen } from '../tools/define.ts';
import { startApp } from '../tools/harness.ts';
import { Person } from '../tools/person.ts';

const chat = screen('chat', list('notes', all('notes'), [label(bind(field(inRow('notes', 'notes'), 'text')))]));
const button = { ...label('Send'), actions: { tap: { eventType: 'tap', actions: [create('notes', { text: 'Newest' })] } } };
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
  const restingPlace = async (text: string): Promise<number> => {
    const look = async () => (await page.getByText(text, { exact: true }).last().boundingBox())!.y;
    const seen = await look();
    await page.waitForTimeout(200);
    return (await look()) === seen ? seen : restingPlace(text);
  };
  await someone.see('Note 400');
  await isSeen('Note 400').toBe(true);
  await someone.tap('Send');
  await someone.see('Newest');
  await isSeen('Newest').toBe(true);

  // A browser that still scrolls by itself loses a turn of the wheel.
  await restingPlace('Newest');
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, -900);
  await isSeen('Note 400').toBe(false);
  const y = await restingPlace('Note 385');
  const refreshed = page.waitForResponse(reply => reply.request().method() === 'GET' && reply.url().includes('/tables/notes'));
  await someone.tap('Send');
  await refreshed;
  expect(await restingPlace('Note 385')).toBeCloseTo(y, 0);
  await close();
});
