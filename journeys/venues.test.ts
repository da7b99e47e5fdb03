import glyphs from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/MaterialIcons.json' with { type: 'json' };
import { expect, test } from 'vitest';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();

test('a venue with two backstage locations, of which one goes, and then the venue', async () => {
  const admin = await studio.visit('admin@north.example');
  await admin.tap('Admin');
  await admin.tap('Venues');
  // The other studio of this name has a venue of this name.
  await admin.see('Lakeside Theater');
  expect(await admin.text('Lakeside Theater').count()).toBe(1);
  await admin.tap('add');
  await admin.fill({ Name: 'Civic Hall', 'Location Address': '1 Main Street' });
  await admin.tap('Create new venue');
  await admin.tap('Civic Hall');
  await admin.see('1 Main Street');
  for (const name of ['Attic', 'Boiler Room']) {
    await admin.tap('add');
    await admin.fill({ 'Backstage Location': name });
    await admin.tap('Create new backstage location');
    await admin.see('View Venue', name);
  }
  await admin.tap('Edit Boiler Room');
  await admin.tap('Delete backstage location');
  await admin.tap('Are you sure?');
  await admin.see('View Venue', 'Attic');
  expect(await admin.text('Boiler Room').count()).toBe(0);

  await admin.tap('Delete venue');
  await admin.see('Are you sure you want to delete the venue "Civic Hall"?');
  expect(await admin.text(/which use this Venue/).count()).toBe(0);
  await admin.tap('Delete');
  await admin.see('All Venues', 'Lakeside Theater');
  expect(await admin.text('Civic Hall').count()).toBe(0);

  await admin.tap('Lakeside Theater');
  await admin.tap('Delete venue');
  await admin.see(/^There\sare \d Events\swhich use this Venue/);
  await admin.tap('Cancel');
  await admin.see('View Venue');
});

test('what needs attention in the house is logged, told to the owner, and marked until it is addressed', async () => {
  const owner = await studio.visit('owner@north.example');
  await owner.see(/^Hello/);
  const admin = await studio.visit('admin@north.example');
  const marked = () => admin.text(String.fromCodePoint(glyphs['add-alert'])).count();
  await admin.tap('Admin');
  await admin.tap('Facilities');
  await admin.search('Studio A', 'Studio B');
  await admin.tap('Log maintenance');
  await admin.see('Maintenance Record', 'No notes');
  await admin.tap('Write notes');
  await admin.fill({ 'Enter Text': 'The mirror is cracked.' });
  await admin.tap('OK');
  await admin.see('The mirror is cracked.');
  await admin.tap('Needs attention');
  await admin.see('Issue addressed');
  await admin.tap('Tell the owners');
  await admin.tap('Send notification');
  await owner.see(/^Studio A\sneeds attention!/, 'The mirror is cracked.');

  await admin.see('Facility Locations', 'The Loft');
  const many = await marked();
  await admin.tap('Studio A');
  await admin.tap('The mirror is cracked.');
  await admin.tap('Issue addressed');
  await admin.fill({ 'Notes on addressing issue': 'There is a new one.' });
  await admin.tap('Update maintenance');
  await admin.see(/^How$/, 'There is a new one.');
  expect(await admin.control('Issue addressed').count()).toBe(0);
  await admin.tap('back');
  await admin.see('Location Records');
  await admin.tap('back');
  await admin.see('Facility Locations', 'The Loft');
  await expect.poll(marked).toBe(many - 1);
});
