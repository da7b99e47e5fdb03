import type { RecordOf, Words } from './sources.ts';

export interface Person {
  readonly FirstName: Words;
  readonly LastName: Words;
}
/** Both names of somebody, which stay on one line. A student's record keeps them as one text, too. */
export const nameOf = ({ FirstName, LastName }: Person) => [FirstName, '\u00a0', LastName] as const;

/** What a search for a performer looks through. Only the student has both names in one text, as people type them. */
export const namesOf = ({ FirstName, LastName, Student }: RecordOf<'EventPerformers'>) => [FirstName, LastName, Student.Name];
