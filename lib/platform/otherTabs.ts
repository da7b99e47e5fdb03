/** Goes on with what another tab has put under the key, or removed there. Where that can't be, this tab starts anew. A phone has only one app. */
export const heedOtherTabs = (_key: string, _goOn: (value: string | null) => boolean): void => {};
