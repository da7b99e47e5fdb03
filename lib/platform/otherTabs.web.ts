export const heedOtherTabs = (heeded: string, goOn: (value: string | null) => boolean): void =>
  addEventListener('storage', ({ key }) => {
    // What the event tells may be older than what lies there by now.
    if (key === heeded && !goOn(localStorage.getItem(heeded))) location.reload();
  });
