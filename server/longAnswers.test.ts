import { expect, test } from 'vitest';
import type { Reach } from './database/filters.ts';
import { sql } from './database/sql.ts';
import { tablesOf } from './database/tables.ts';
import { LongAnswers } from './longAnswers.ts';

test('a long answer is written once for all who wait for it and reach the same', async () => {
  const table = tablesOf({ tables: { notes: { fields: {} } } }).get('notes')!;
  const of = (owner: string): Reach => ({ rows: () => sql`(SELECT * FROM notes WHERE owner = ${owner})`, links: () => sql`` });
  const written: string[] = [];
  const answers = new LongAnswers();
  const ask = (owner: string, question = 'notes', afterwards = owner) => {
    const read = (reach: Reach) => {
      const [reached] = reach.rows(table).values;
      written.push(`${question} of ${reached}`);
      if (reached === 'nobody') throw Error('There are none.');
      return [reached, 'x'.repeat(question === 'notes' ? 300_000 : 250_000)];
    };
    const reaches = [of(owner)];
    const getReach = () => reaches.pop() ?? of(afterwards);
    return answers.write(question, getReach, read).then(
      ({ text }) => JSON.parse(text)[0],
      ({ message }) => message,
    );
  };
  for (const question of ['notes', 'others']) await ask('ann', question);
  written.length = 0;

  const people = ['ann', 'bob', 'nobody', 'ann', 'nobody', 'bob'];
  const replies = await Promise.all([...people.map(owner => ask(owner)), ask('bob', 'others'), ask('ann', 'notes', 'cid')]);
  // Whoever reached the same when they asked, but doesn't any more, gets what they reach.
  expect(replies).toEqual(['ann', 'bob', 'There are none.', 'ann', 'There are none.', 'bob', 'bob', 'cid']);
  expect(written).toEqual(['others of bob', 'notes of ann', 'notes of cid', 'notes of bob', 'notes of nobody', 'notes of nobody']);
});
