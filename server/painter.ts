import sharp from 'sharp';
import type { Order } from './paint.ts';

// It would hold all of a large photo in memory for each size.
sharp.cache(false);

async function draw({ file, width, height, crop }: Order) {
  const size = { width, height, fit: crop ? 'cover' : 'inside', withoutEnlargement: true } as const;
  // Of a damaged photo people see as much as has arrived.
  const { data, info } = await sharp(file, { failOn: 'none' }).autoOrient().resize(size).toBuffer({ resolveWithObject: true });
  return { type: `image/${info.format === 'heif' ? 'avif' : info.format}`, data };
}

process.on('message', async (order: Order) => process.send!(await draw(order).catch(() => null)));
// A drawing without an end would outlive the server, and an ordinary exit waits for it.
process.on('disconnect', () => process.kill(process.pid, 'SIGKILL'));
