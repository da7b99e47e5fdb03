import { startStudio } from './studio/start.ts';

const port = Number(process.env.PORT ?? 3000);
try {
  const { url } = await startStudio({ port });
  console.log(`Studio server ready at ${url}`);
} catch (error) {
  const taken = (error as NodeJS.ErrnoException).code === 'EADDRINUSE';
  console.error(taken ? `Port ${port} is taken. Choose another one, or 0 for a free one: PORT=0 npm run server` : error);
  process.exit(1);
}
