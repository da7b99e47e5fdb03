import type { Words } from './sources.ts';

export interface Person {
  readonly FirstName: Words;
  readonly LastName: Words;
}
/** Both names of somebody, which stay on one line. */
export const nameOf = ({ FirstName, LastName }: Person) => [FirstName, '\u00a0', LastName] as const;
