import { othersFirst } from './othersFirst.ts';
import { sender } from './sender.ts';

/** In milliseconds. While the server works out an answer it hears nobody else. The longest screens take about that. */
const AT_A_STRETCH = 100;

/** For how long each person has kept the server busy since they last let others go first. */
const people = new Map<number, { readonly spent: number; pause?: Promise<unknown> }>();

/** Begins what a person asks for. Whoever has kept the server busy lets others go first: a hundred searches at once would hold up everybody. */
export async function inTurn<T>(person: number, answer: () => Promise<T>): Promise<T> {
  for (let one = people.get(person); one && one.spent > AT_A_STRETCH; one = people.get(person))
    await (one.pause ??= othersFirst().then(() => people.delete(person)));
  const since = performance.now();
  const answered = sender.run(`${person}`, answer);
  people.set(person, { spent: (people.get(person)?.spent ?? 0) + performance.now() - since });
  return answered;
}
