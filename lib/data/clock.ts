/** How far the device's clock is ahead of the server's, in milliseconds. */
let ahead = 0;

/** A reply's date, told in whole seconds, lies between its question and now. As long as it does so by the device's clock, that clock counts as right. */
export function compareClocks(asked: number, date: string | null) {
  const answered = Date.parse(date ?? '');
  if (answered) ahead = Math.min(Math.max(ahead, asked - answered - 1000), Date.now() - answered);
}

/** The time as the server has it. So what people write on their phones keeps its order, though one of the clocks may be wrong. */
export const getServerTime = () => new Date(Date.now() - ahead);
