import type { Branding } from '../../definition/app.ts';

/** A phone shows alerts by itself. */
export const AlertHost = (_: { readonly branding?: Branding }) => null;
