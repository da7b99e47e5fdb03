import { getDiagnosticInfo } from './diagnostics';

type Kit = typeof import('@sentry/react-native');
let kit: Kit | undefined;

/** Has crashes and slow screens reported to the project that the DSN names. Without one nothing is loaded or sent. */
export async function initTracing(dsn?: string): Promise<void> {
  if (!dsn) return;
  kit = await import('@sentry/react-native');
  kit.init({ dsn, tracesSampleRate: 0.1, sendDefaultPii: false });
}

/** Measures how long something takes. Gives the function that ends the measurement. */
export function startTransaction(name: string, data: { readonly [key: string]: string | undefined }): (status: 'ok' | 'unknown_error') => void {
  const span = kit?.startInactiveSpan({ name, op: name, forceTransaction: true, attributes: { ...data, ...getDiagnosticInfo() } });
  return status => {
    span?.setStatus({ code: status === 'ok' ? 1 : 2, message: status });
    span?.end();
  };
}

/** Tells of a failure that the app has survived. */
export const reportFailure = (error: unknown) => void kit?.captureException(error);
