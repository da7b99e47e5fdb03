/** The phone knows by itself how far around a box a finger may land. */
export const Reach = (_: { by: number }) => null;
