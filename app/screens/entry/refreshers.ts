import { back } from '../../builders/actions.ts';
import { screen } from '../../builders/screen.ts';

/** Leave again as soon as they open, and the screen beneath sets itself up anew. */
export const refresher = screen('refresher', () => ({ statusBar: 'hidden', onVisit: back }));
export const refresherScreen = screen('refresherScreen', () => ({ background: 'rgba(255, 255, 255, 0)', onVisit: back }));
