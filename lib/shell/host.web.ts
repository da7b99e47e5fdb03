/** The page comes from the same address as everything else. */
export const getHost = () => window.location.origin;
