const said = new Set<string>();

/** For what stays wrong until the definition is mended: evaluations run all the time. */
export function warnOnce(text: string, ...details: readonly unknown[]) {
  if (!said.has(text)) console.warn(text, ...details);
  said.add(text);
}
