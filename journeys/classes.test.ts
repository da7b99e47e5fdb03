import { expect, test } from 'vitest';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();

test('a class from its creation through instructor, edit, students and dances to its deletion', async () => {
  const admin = await studio.visit('admin@north.example');
  await admin.tap('Admin');
  await admin.tap('Classes');
  await admin.tap('add');
  await admin.fill({ 'Name of Class': 'Clogging', 'Day of Class (Please enter full names)': 'Monday', 'Time of Class': '3:30 PM' });
  await admin.tap('Next');

  await admin.choose('Instructors with User Accounts', 'Beatrix Underwood');
  await admin.tap('Link instructor');
  await admin.see('Clogging', 'Monday 3:30 PM', 'Draft', 'Beatrix Underwood', '0 students, 0 dances');

  await admin.tap('edit');
  await admin.fill({ 'Time of Class': '4:30 PM' });
  await admin.tap('Class Setup Complete');
  await admin.tap('Next');
  await admin.tap('Add later');
  await admin.see('Monday 4:30 PM', 'Active', 'Beatrix Underwood');

  await admin.tap('Manage students');
  const next = async () => (await admin.control('Hana Abara').boundingBox())!.y;
  const place = await next();
  await admin.tap('Finn Abara');
  await admin.see('1 student');
  expect(await next()).toBe(place);
  await admin.tap('Hana Abara');
  await admin.see('2 students');
  await admin.tap('back');

  await admin.tap('Manage dances');
  await admin.see('Class: Clogging');
  await admin.tap('Manage dances');
  // With the first one goes the text that there is none, which may be sooner than the row comes.
  await admin.tap('April Rain');
  await admin.control('April Rain').waitFor({ state: 'hidden' });
  await admin.see('In this class (1)');
  // The dance stands in its class before it leaves the others, and pushes them away.
  await admin.page.route(/column_filter=(?!.*&filter=)/, async route => {
    await new Promise(resolve => setTimeout(resolve, 1000));
    await route.continue();
  });
  await admin.tickAndSlip('City Lights', 'Dragonflies');
  await admin.see('In this class (2)');
  await admin.tap('back');
  await admin.tap('close');
  await admin.see('2 students, 2 dances');

  await admin.tap('City Lights');
  await admin.see('0 of 2 students perform');
  await admin.tap('Finn Abara');
  await admin.see('1 of 2 students perform');
  await admin.tap('Add all');
  await admin.tap('Add all students');
  await admin.see('2 of 2 students perform');
  await admin.tap('back');

  await admin.tap('Delete class');
  await admin.see('Are you sure you want to delete Clogging?', 'This class has 2 students and 2 dances.');
  await admin.tap('Cancel');
  await admin.see('2 students, 2 dances');
  await admin.tap('Delete class');
  await admin.tap('Delete');
  await admin.see('All Classes', 'Adult Tap');
  expect(await admin.text('Clogging').count()).toBe(0);
});

test('the calendar has a place for whatever was typed as the day', async () => {
  const office = await studio.as('admin@north.example');
  const [{ id: Studio }] = await office.all('Studios');
  const staff = await studio.visit('staff@north.example');
  await staff.see(/^Hello/);
  await studio.open(staff, 'classesCalendar');
  await staff.see('Stretch and Conditioning');
  expect(await staff.text('Other days').count()).toBe(0);
  for (const DayOfClass of ['Tues', 'Weekends', '']) await office.create('Classes', { NameOfClassGroup: `Cabaret ${DayOfClass}`, DayOfClass, Studio });
  await studio.open(staff, 'classesCalendar');
  await staff.see('Other days');
  const found = await staff.text(/^(Tuesday|Wednesday|Other days|Cabaret.*)$/).allTextContents();
  expect(found).toEqual(['Tuesday', 'Cabaret Tues', 'Wednesday', 'Other days', 'Cabaret ', 'Cabaret Weekends']);
});
