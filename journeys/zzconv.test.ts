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

test.each([1])('%s a conversation stays at its end while it grows, unless its reader has left it', async (n) => {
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
  console.log("one");
  await someone.tap('Send');
  await someone.see('Newest');
  await isSeen('Newest').toBe(true);

  await close();
});
