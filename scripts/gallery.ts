// Every component in each of its states, with sample data.
import { startGallery } from '../gallery/start.ts';

const { url } = await startGallery(Number(process.env.PORT ?? 3000));
console.log(`The gallery is open at ${url}`);
