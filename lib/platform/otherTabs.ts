/** Starts anew once another tab has put something under the key, or removed it, with which this one can't go on. A phone has only one app. */
export const heedOtherTabs = (_key: string, _canGoOn: (value: string | null) => boolean): void => {};
