export function isPWA(): boolean {
  const { standalone } = navigator as { standalone?: boolean };
  return matchMedia('(display-mode: standalone)').matches || standalone === true || document.referrer.includes('android-app://');
}
export const isPWAOnIOS = (): boolean => isPWA() && /iPad|iPhone|iPod/.test(navigator.userAgent);

// Pages that the app shows inside itself ask for it.
Object.assign(window, { isPWA });
