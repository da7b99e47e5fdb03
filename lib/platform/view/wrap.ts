/** For texts. In the browser a box is else as wide as its longest word, and reaches over both edges or pushes its neighbours away. Phones break such a word. */
export const wrap = { overflowWrap: 'anywhere' } as object;
