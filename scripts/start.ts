// The web app and the studio server on one address, with sample data.
import { startStudio } from '../server/studio/start.ts';
import { buildWeb } from './web.ts';

const port = Number(process.env.PORT ?? 3000);
try {
  console.log('Building the app…');
  const web = await buildWeb();
  const { url } = await startStudio({ port, web });
  console.log(
    `\nTarnell Backstage is ready at ${url}\n\nSign in as owner@north.example (or admin, staff, instructor, assistant, volunteer, parent), password "${process.env.DEMO_PASSWORD ?? 'showtime'}".`,
  );
} catch (error) {
  const taken = (error as NodeJS.ErrnoException).code === 'EADDRINUSE';
  console.error(taken ? `Port ${port} is taken. Choose another one: PORT=3001 npm start` : (error as Error).message);
  process.exit(1);
}
