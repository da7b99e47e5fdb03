import type { ScreenKey } from '../registry/screen-keys.ts';
import { section } from './objects.ts';
import type { Pieces } from './pieces.ts';
import { screen } from './screen.ts';

/** A sheet that asks one thing. */
export const card = (...children: Pieces[]) =>
  section(
    { backgroundColor: '@background', borderRadius: 8, shadow: { y: 8, size: 28, color: 'rgba(43, 26, 38, 0.28)' } },
    { width: '100%', maxWidth: 440, alignSelf: 'center', gap: 16, padding: 16, paddingTop: 24 },
    ...children,
  );

/** A card over the screen beneath, which stays in view around it. */
export const question = (key: ScreenKey, ...children: Pieces[]) =>
  screen(key, () => ({ statusBar: 'hidden', background: 'rgba(255, 255, 255, 0)', layout: { justifyContent: 'center' }, body: card(...children) }));
