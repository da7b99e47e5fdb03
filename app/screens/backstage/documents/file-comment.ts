import type { Upload } from '../../../builders/sources.ts';

/** Stands under the title of a script that is a file. */
export const fileComment = (file: Upload) => ['File:\u00a0', file.filename];
