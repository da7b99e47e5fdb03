/** Switches that the runtime and the libraries read by name. */
export const flags = {
  /** Pictures fade in over a blurred layer. */
  hasImageBlurhash: true,
  /** What was pressed shows that its action runs. */
  hasUpdatedLoadingStates: true,
};
