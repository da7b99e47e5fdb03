import type { Icon } from '../../material-components/src/Icon/Icon.tsx';
import { quick, type States, slow } from '../sample.ts';

export default {
  Decorates: { iconName: 'info-outline', iconSize: 20 },
  'Can be pressed': { iconName: 'settings', onPress: slow },
  'Small, with room for a finger all the same': { iconName: 'edit', iconSize: 18, iconColor: '#666666', onPress: quick },
} satisfies States<typeof Icon>;
