import { expect, test } from 'vitest';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();

test('an owner deletes classes in bulk', async () => {
  const owner = await studio.visit('owner@north.example');
  await owner.tap('Admin');
  await owner.tap('Classes');
  await owner.tap('Delete All');
  await owner.tap('Select Classes..');
  await owner.tickAndSlip('Adult Tap', 'Hip Hop Juniors');
  await owner.fill({ Search: 'kids' });
  await owner.tap('Select all');
  await expect.poll(() => owner.control('Broadway Kids').count()).toBe(0);
  await owner.tap('Finish');
  await owner.see('All Classes', 'Acro Level 2', 'Hip Hop Juniors', 'Lyrical I');
  expect(await owner.text(/Adult Tap|Broadway Kids/).count()).toBe(0);
});

test('an admin does not get there, and a link that leads there deletes nothing', async () => {
  const admin = await studio.visit('admin@north.example');
  await admin.tap('Admin');
  await admin.tap('Classes');
  await admin.tap('Delete All');
  await admin.search('ballet', 'Tap I');
  await admin.see('All Classes', 'Ballet III');

  await studio.open(admin, 'deleteAllClasses');
  await admin.tap('Select Classes..');
  await admin.tap('Ballet III');
  await admin.tap('Finish');
  await admin.tap('Admin');
  await admin.tap('Classes');
  await admin.see('Ballet III');
});
