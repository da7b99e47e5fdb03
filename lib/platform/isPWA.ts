/** Whether the app runs as an installed web app. */
export const isPWA = (): boolean => false;
/** Whether that is on an iPhone or an iPad. */
export const isPWAOnIOS = (): boolean => false;
