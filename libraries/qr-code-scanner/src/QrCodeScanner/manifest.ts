import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';

export default {
  displayName: 'QR Code Scanner',
  resizeY: true,
  props: [{ name: 'useActions', type: 'action' }],
} as const satisfies LibraryComponentManifest;
