import type { ScreenKey } from '../registry/screen-keys.ts';
import type { Screen } from './screen.ts';

/** The screens that one part of the studio's work needs. */
export interface Area {
  readonly screens: readonly Screen[];
  /** Those whose opener isn't there yet, with that opener; or that nothing opens by design. */
  readonly waiting?: { readonly [key in ScreenKey]?: ScreenKey | 'nobody' };
}
