// The web app and the studio server on one address, with sample data.
import { listen } from '../server/listen.ts';
import { demoPassword } from '../server/studio/sample/accounts.ts';
import { startStudio } from '../server/studio/start.ts';
import { buildWeb } from '../tools/web.ts';

console.log('Building the app…');
const { url } = await listen(async port => startStudio({ port, web: await buildWeb() }));
console.log(`
Tarnell Backstage is ready at ${url}

Sign in as owner@north.example (or admin, staff, instructor, assistant, volunteer, parent), password "${demoPassword()}".`);
