import { STATUS_BAR } from '../definition/screen.ts';

interface LayoutGuides {
  readonly top: number;
  readonly bottom: number;
}

/** Of an app that was installed from the browser of an iPhone or iPad, for the line at the bottom that one swipes up. */
const HOME_LINE = 30;

/** What keeps the two layers of a screen clear of the window's edges. A page in a browser has no status bar: there they move up. */
export function getPaddings({ top, bottom }: LayoutGuides, isMobileWeb: boolean, isPWAOnIOS = false) {
  const excess = top - STATUS_BAR;
  const start = { paddingTop: Math.max(0, excess), ...(excess < 0 && isMobileWeb && { marginTop: excess }) };
  return { fixed: { ...start, paddingBottom: bottom + (isPWAOnIOS ? HOME_LINE : 0) }, content: { ...start, paddingBottom: bottom + 20 } };
}
