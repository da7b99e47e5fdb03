import type { SQLInputValue } from 'node:sqlite';

/** A piece of a statement with the values that are bound to it. Text from outside can only become a value. */
export class Sql {
  readonly text: string;
  readonly values: readonly SQLInputValue[];
  constructor(text: string, values: readonly SQLInputValue[] = []) {
    this.text = text;
    this.values = values;
  }
}

export function sql(strings: TemplateStringsArray, ...parts: readonly (Sql | SQLInputValue)[]): Sql {
  let text = strings[0]!;
  const values: SQLInputValue[] = [];
  parts.forEach((part, i) => {
    if (part instanceof Sql) {
      text += part.text;
      values.push(...part.values);
    } else {
      text += '?';
      values.push(part);
    }
    text += strings[i + 1];
  });
  return new Sql(text, values);
}

export const join = (parts: readonly Sql[], between: string) =>
  new Sql(
    parts.map(part => part.text).join(between),
    parts.flatMap(part => part.values),
  );
/** The name of a table or column. */
export const named = (id: string) => new Sql(`"${id.replaceAll('"', '""')}"`);

/** Selects the ids that are named. */
export const idsIn = (ids: Iterable<unknown>) => sql`SELECT value FROM json_each(${JSON.stringify([...new Set(ids)])})`;

export const always = sql`1`;
export const never = sql`0`;
/** What always holds, or never does, isn't written out. */
export const all = (conditions: readonly Sql[]) => joined(conditions, ' AND ', always, never);
export const any = (conditions: readonly Sql[]) => joined(conditions, ' OR ', never, always);

function joined(conditions: readonly Sql[], between: string, nothing: Sql, decisive: Sql) {
  if (conditions.includes(decisive)) return decisive;
  const open = conditions.filter(condition => condition !== nothing);
  return open.length ? sql`(${join(open, between)})` : nothing;
}
