/** Days are counted from today, so that the season is always under way. */
export function at(days: number, hours = 12, minutes = 0): string {
  const today = new Date();
  return new Date(today.getFullYear(), today.getMonth(), today.getDate() + days, hours, minutes).toISOString();
}

export function day(days: number): string {
  const date = new Date(at(days));
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()].map(part => String(part).padStart(2, '0')).join('-');
}
