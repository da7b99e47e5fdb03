import { expect, test } from 'vitest';
import { hashPassword, matchPassword } from './passwords.ts';

test.each([
  ['as it is stored', await hashPassword('first')],
  ['as it was stored before', 'YSBzYWx0IG9mIDE2IGJ5Lg==.tTd/oVj9mrRfBLTAFbm9r8DLLk9YgQDH3OR2mLiYJIs='],
])('a password matches %s, and so does the one mailed beside it', async (_, own) => {
  const hashes = [own, await hashPassword('mailed', own)];
  expect(await matchPassword('first', hashes)).toEqual([true, false]);
  expect(await matchPassword('mailed', hashes)).toEqual([false, true]);
  expect(await matchPassword('First', hashes)).toEqual([false, false]);
});
