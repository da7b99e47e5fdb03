const frozen = { onScroll: undefined, style: { zIndex: 1, position: 'sticky', left: 0 } as object };

/** Keeps a column in its place while the others scroll sideways: browsers can do that. */
export const useFrozen = () => frozen;
