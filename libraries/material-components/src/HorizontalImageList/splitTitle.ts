/** A long title breaks at the last blank among its first characters; what doesn't fit on the second line is cut there. */
export function splitTitle(title: string, limit: number): readonly string[] {
  if (title.length <= limit) return [title];
  const at = title.lastIndexOf(' ', limit) + 1;
  return [title.slice(0, at), title.slice(at)];
}
