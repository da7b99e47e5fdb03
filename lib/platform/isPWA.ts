/** Whether the app runs as an installed web app. */
export const isPWA = (): boolean => false;
