import type { ActionButton } from '../../material-components/src/ActionButton/ActionButton.tsx';
import { type States, slow } from '../sample.ts';

export default { 'Adds something': { action: slow } } satisfies States<typeof ActionButton>;
