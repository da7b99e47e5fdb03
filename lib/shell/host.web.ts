const port = process.env.EXPO_PUBLIC_SERVER_PORT;

/** The page comes from the same address as everything else, but in development: there the studio server runs beside the one that serves the page. */
export const getHost = () => (port ? `${window.location.protocol}//${window.location.hostname}:${port}` : window.location.origin);
