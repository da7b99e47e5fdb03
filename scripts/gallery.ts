// Every component in each of its states, with sample data.
import { startGallery } from '../gallery/start.ts';
import { listen } from '../server/listen.ts';

const { url } = await listen(startGallery);
console.log(`The gallery is open at ${url}`);
