import type { Area } from '../../builders/area.ts';

export default { screens: [] } satisfies Area;
