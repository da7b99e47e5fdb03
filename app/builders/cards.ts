import type { ScreenKey } from '../registry/screen-keys.ts';
import type { Color } from './colors.ts';
import { section } from './objects.ts';
import type { Pieces } from './pieces.ts';
import { screen } from './screen.ts';
import type { One, Table } from './sources.ts';

/** A sheet that asks one thing. */
export const card = (...children: Pieces[]) =>
  section(
    { backgroundColor: '@background', borderRadius: 8, shadow: { y: 8, size: 28, color: 'rgba(43, 26, 38, 0.28)' } },
    { width: '100%', maxWidth: 440, alignSelf: 'center', gap: 16, padding: 16, paddingTop: 24 },
    ...children,
  );

const cardOn =
  (background: Color, follows?: One<Table>) =>
  (key: ScreenKey, ...children: Pieces[]) =>
    screen(key, () => ({ statusBar: 'hidden', background, layout: { justifyContent: 'center' }, follows, body: card(...children) }));
/** A card over the screen beneath, which stays in view around it. The record is one that others may change before the card is answered. */
export const questionAbout = (record?: One<Table>) => cardOn('rgba(255, 255, 255, 0)', record);
export const question = questionAbout();
/** A card with nothing around it. */
export const notice = cardOn('@background');
