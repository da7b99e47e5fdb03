import { expect, test } from 'vitest';
import { exceptions, LARGEST, largestReplies } from '../tools/replies.ts';

test('no screen has the whole studio sent', async () => {
  const tooLarge = (await largestReplies()).filter(({ kilobytes }) => kilobytes > LARGEST);
  const say = tooLarge.flatMap(({ screen, list, kilobytes }) => (exceptions[screen] ? [] : `${screen}: ${Math.round(kilobytes)} KB, ${list}`));
  expect(say, 'Lists that can be long come in pages: "paged: true"').toEqual([]);
});
