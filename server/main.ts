import { listen } from './listen.ts';
import { startStudio } from './studio/start.ts';

const { url } = await listen(port => startStudio({ port }));
console.log(`Studio server ready at ${url}`);
