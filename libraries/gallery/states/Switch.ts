import type { Switch } from '../../switch/src/Switch/Switch.tsx';
import { branding } from '../../tokens.ts';
import { kept, type States } from '../sample.ts';

export default {
  On: { label: 'Second reminder', toggle: kept(true) },
  'Never set': { label: 'Second reminder', toggle: kept(null as unknown as boolean), color: branding.secondary },
} satisfies States<typeof Switch>;
