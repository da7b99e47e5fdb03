export function isPWA(): boolean {
  const { standalone } = navigator as { standalone?: boolean };
  return matchMedia('(display-mode: standalone)').matches || standalone === true || document.referrer.includes('android-app://');
}
// Pages that the app shows inside itself ask for it.
Object.assign(window, { isPWA });
