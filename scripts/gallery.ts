// Every component in each of its states, with sample data.
import { createAdaptorServer } from '@hono/node-server';
import { webRoutes } from '../server/routes/web.ts';
import { buildWeb } from './web.ts';

const port = Number(process.env.PORT ?? 3000);
const web = await buildWeb('libraries/gallery/entry.ts');
createAdaptorServer({ fetch: webRoutes(web).fetch }).listen(port, () => console.log(`The gallery is open at http://localhost:${port}`));
