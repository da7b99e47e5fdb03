import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isMobileWeb } from './isMobileWeb';

/** Definitions leave room for a status bar of this height. */
const STATUS_BAR = 20;

/** What keeps the two layers of a screen clear of the window's edges. They follow a turn of the phone. */
export function usePaddings() {
  const { top, bottom } = useSafeAreaInsets();
  return getPaddings(top, bottom, isMobileWeb());
}

export function getPaddings(top: number, bottom: number, isMobileWeb: boolean) {
  const excess = top - STATUS_BAR;
  const start = { paddingTop: Math.max(0, excess), ...(excess < 0 && isMobileWeb && { marginTop: excess }) };
  return { fixed: { ...start, paddingBottom: bottom }, content: { ...start, paddingBottom: bottom + 20 } };
}
