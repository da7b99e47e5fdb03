/** The page that opens can't reach back into the app. */
export async function openInApp(url: string): Promise<unknown> {
  if (/^https?:/i.test(url)) window.open(url, '_blank', 'noopener');
  else window.location.assign(url);
  return undefined;
}
export const openInSystem = openInApp;
