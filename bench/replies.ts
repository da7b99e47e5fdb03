import { exceptions, LARGEST, largestReplies, type Reply } from '../tools/replies.ts';
import type { Measurement } from './measurement.ts';

const describe = (what: string, { screen, list, kilobytes }: Reply): Measurement => ({
  what: `${what}: ${screen}, ${list}`,
  unit: 'KB',
  values: [kilobytes],
  aim: exceptions[screen] ? `none, for ${exceptions[screen]}` : `at most ${LARGEST}`,
});

/** The largest reply that a screen gets in a studio of 1,500 students, and all others that are too large. */
export async function benchReplies(): Promise<readonly Measurement[]> {
  const replies = await largestReplies();
  const [largest, ...others] = replies.filter(({ screen }) => !exceptions[screen]);
  const tooLarge = [...others, ...replies.filter(({ screen }) => exceptions[screen])].filter(({ kilobytes }) => kilobytes > LARGEST);
  return [describe('The largest reply to a screen', largest!), ...tooLarge.map(reply => describe('Also large', reply))];
}
