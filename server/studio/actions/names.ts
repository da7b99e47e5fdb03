interface Named {
  readonly FirstName?: string;
  readonly LastName?: string;
}

/** Some people are known by one name only. */
export const nameOf = ({ FirstName, LastName }: Named) => [FirstName, LastName].filter(Boolean).join(' ');
/** As people are looked up in a list. */
export const lastNameFirst = ({ FirstName, LastName }: Named) => [LastName, FirstName].filter(Boolean).join(', ');

const { compare } = new Intl.Collator('en', { sensitivity: 'base' });
/** Siblings by their first names. */
export const inOrder = <P extends Named>(people: readonly P[]) =>
  people.toSorted((a, b) => compare(a.LastName || a.FirstName || '', b.LastName || b.FirstName || '') || compare(a.FirstName || '', b.FirstName || ''));
