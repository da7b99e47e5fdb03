import type { LibraryComponentManifest } from '../../../../lib/definition/manifest.ts';
import { listEmptyState } from '../list/manifest.ts';

export default { displayName: 'Empty List', props: listEmptyState.props } as const satisfies LibraryComponentManifest;
