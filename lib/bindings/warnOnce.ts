const said = new Set<string>();

/** For what stays wrong until the definition is mended: evaluations run all the time. */
export function warnOnce(text: string, level: 'warn' | 'error' = 'warn') {
  if (!said.has(text)) console[level](text);
  said.add(text);
}
