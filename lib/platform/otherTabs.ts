/** Starts anew once another tab has removed what lies under the key. A phone has only one app. */
export const restartWithout = (_key: string): void => {};
