/** What slow screens on Android are judged by. Other devices are few enough to know. */
export const getDiagnosticInfo = (): { readonly [name: string]: string | number | undefined } => ({});
