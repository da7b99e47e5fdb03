import type { QrCodeScanner } from '../../qr-code-scanner/src/QrCodeScanner/QrCodeScanner.tsx';
import { quick, type States } from '../sample.ts';

export default { 'With a camera, or a word about it': { useActions: quick } } satisfies States<typeof QrCodeScanner>;
