/** Starts a server on the port that the setting names, or says why it can't. */
export async function listen<T>(start: (port: number) => Promise<T>): Promise<T> {
  const port = process.env.PORT || '3000';
  try {
    return await start(Number(port));
  } catch (error) {
    const { code, message } = error as NodeJS.ErrnoException;
    const reasons: { readonly [code: string]: string } = {
      EADDRINUSE: `Port ${port} is taken. Set PORT to another one, or to 0 for a free one.`,
      ERR_SOCKET_BAD_PORT: `PORT has to be a number up to 65535, and not "${port}".`,
      ERR_SQLITE_ERROR: `The database in the server's folder can't be used: ${message}.`,
    };
    console.error(reasons[code ?? ''] ?? (code ? message : error));
    process.exit(1);
  }
}
