import { test } from 'vitest';
import { useStudio } from '../tools/studio.ts';
import { buildWeb } from '../tools/web.ts';

const studio = useStudio(() => buildWeb());

test('the app as people get it opens, and lets them in', async () => {
  const admin = await studio.visit('admin@north.example');
  await admin.see('Hello, ', 'Next on stage');
  await admin.tap('Admin');
  await admin.see('The season');
});
