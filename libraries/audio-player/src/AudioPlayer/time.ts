/** To so many decimals, halves upward, as the number is written: 1.005 gives 1.01, though it is stored as a little less. */
export function round(value: number, places: number) {
  if (Math.abs(value) < 1e-6) return 0; // Written with an exponent of its own.
  return Number(`${Math.round(Number(`${value}e+${places}`))}e-${places}`);
}

export function hhmmss(time: number) {
  const seconds = Math.floor(time);
  const minutes = Math.floor(seconds / 60);
  const hours = Math.floor(minutes / 60);
  const two = (n: number) => String(n % 60).padStart(2, '0');
  return hours ? `${hours}:${two(minutes)}:${two(seconds)}` : `${minutes}:${two(seconds)}`;
}

/** Where a jump leads. One that reaches the end stops there. */
export const backTo = (position: number, amount: number) => (amount ? Math.max(0, position - amount) : 0);
export const forwardTo = (position: number, duration: number, amount: number) => Math.min(position + amount, duration);
