/** The address of the page. What it asked for is done once: a reload starts over. */
export async function getLaunchLink(): Promise<string | null | undefined> {
  const { href, pathname } = window.location;
  history.replaceState(history.state, '', pathname);
  return href;
}

/** In a browser each link is a page of its own. */
export const onLink = (_hear: (url: string) => void) => () => {};
