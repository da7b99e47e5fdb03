/** Without the members that are undefined, so that it can be laid over another record. */
export const given = <T extends object>(record?: T | null) =>
  Object.fromEntries(Object.entries(record ?? {}).filter(([, value]) => value !== undefined)) as Partial<T>;
