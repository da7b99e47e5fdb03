import { STATUS_BAR } from '../definition/screen.ts';

interface LayoutGuides {
  readonly top: number;
  readonly bottom: number;
}

/** What keeps the two layers of a screen clear of the window's edges. A page in a browser has no status bar: there they move up. */
export function getPaddings({ top, bottom }: LayoutGuides, isMobileWeb: boolean) {
  const excess = top - STATUS_BAR;
  const start = { paddingTop: Math.max(0, excess), ...(excess < 0 && isMobileWeb && { marginTop: excess }) };
  return { fixed: { ...start, paddingBottom: bottom }, content: { ...start, paddingBottom: bottom + 20 } };
}
