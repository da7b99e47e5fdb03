import { openLink } from '../../builders/actions.ts';
import { icon } from '../../builders/library.ts';
import { label, row } from '../../builders/objects.ts';
import type { Upload } from '../../builders/sources.ts';

/** A file by its name, and the way to open it. */
export const attachment = ({ filename, address }: Upload) =>
  row({ minHeight: 44 }, label(filename, {}, { flex: 1 }), icon('file-download', { onPress: openLink(address) }));
