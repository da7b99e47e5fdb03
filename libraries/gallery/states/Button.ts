import type { Button } from '../../material-components/src/Button/Button.tsx';
import { branding, state } from '../../tokens.ts';
import { quick, type States, slow } from '../sample.ts';

export default {
  'The one step forward': { text: 'Finish', action: slow },
  Outlined: { text: 'Modify', type: 'outlined', action: slow },
  Text: { text: 'Cancel', type: 'text', action: slow },
  Saves: { text: 'Create costume', primaryColor: branding.secondary, action: slow },
  Destroys: { text: 'Delete', icon: 'delete', primaryColor: state.danger, action: slow },
  'Light, on a dark screen': { text: 'Make an Entrance', primaryColor: branding.background, borderRadius: 300, action: quick },
  Small: { text: 'Small', sizing: 'small', type: 'outlined', action: quick },
  'Long, in small letters': { text: 'Link every performer of this class to the dances that the class takes part in', upperCase: false, action: quick },
  'A border, a shadow and a lighter weight of its own': {
    text: 'Yes\n',
    border: { borderColor: branding.primaryDark, borderStyle: 'dashed', borderWidth: 2 },
    advancedShadow: { enabled: true, x: 0, y: 4, size: 8, color: 'rgba(0, 0, 0, 0.4)' },
    styles: { text: { fontWeight: '400' } },
    action: quick,
  },
  'An alternative look': { text: 'Follow', additionalState1: { enabled: true, text: 'Following', type: 'outlined' }, action: quick },
} satisfies States<typeof Button>;
