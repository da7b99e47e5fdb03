/** What is written down in class is saved with a button of its own colour. */
export const submitLook = { backgroundColor: '@secondary' } as const;
