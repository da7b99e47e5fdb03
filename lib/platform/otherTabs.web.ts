export const heedOtherTabs = (heeded: string, canGoOn: (value: string | null) => boolean): void =>
  addEventListener('storage', ({ key, newValue }) => {
    if (key === heeded && !canGoOn(newValue)) location.reload();
  });
