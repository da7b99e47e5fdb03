export const restartWithout = (removed: string): void =>
  addEventListener('storage', ({ key, newValue }) => {
    if (key === removed && newValue === null) location.reload();
  });
