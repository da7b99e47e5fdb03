import type { IconToggle } from '../../material-components/src/IconToggle/IconToggle.tsx';
import { failing, kept, type States } from '../sample.ts';

export default {
  'Off, kept in a record': { label: 'Class setup complete', input: kept(false), inactiveColor: '#bbb' },
  On: { label: 'Class setup complete', input: kept(true) },
  'Keeps its own state': { label: 'Favourite', activeIcon: 'favorite', inactiveIcon: 'favorite-border' },
  'Jumps back when it could not be saved': { label: 'Linked', activeActions: failing },
} satisfies States<typeof IconToggle>;
