import { expect, test } from 'vitest';
import { fieldId } from '../server/studio/keys.ts';
import { expectError } from '../tools/browser.ts';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();
const inDays = (days: number, time: string) => `${new Date(Date.now() + days * 86_400_000).toISOString().slice(0, 10)}T${time}`;

test('an admin adds, changes and deletes what is on the calendar, but no show', async () => {
  const south = await studio.as('staff@south.example');
  const [{ id: Studio }] = await south.all('Studios');
  await south.create('CalendarItems', { NameTitle: 'Southern picnic', StartDateTime: inDays(2, '12:00'), Studio });

  const admin = await studio.visit('admin@north.example');
  await admin.tap('Calendar');
  await admin.tap('add');
  await admin.fill({ Title: 'Costume sale', 'Start Date & Time': inDays(2, '10:00'), 'End Date & Time': inDays(2, '12:00') });
  await admin.tap('Create calendar item');
  await admin.tap('All Calendar Items');
  await admin.tap('Costume sale');
  await admin.tap('edit');
  await admin.fill({ 'Name/Title': 'Shoe sale', 'Start Date & Time': '' });
  await admin.tap('Update calendar item');
  await admin.see('This field is required.');
  await admin.fill({ 'Start Date & Time': inDays(2, '11:00') });
  await admin.tap('Update calendar item');
  await admin.see('Calendar Item', 'Shoe sale');
  await admin.tap('edit');
  await admin.tap('Delete calendar item');
  await admin.tap('All Calendar Items');
  await admin.see('The Snow Queen');
  expect(await admin.text(/sale|Southern/).count()).toBe(0);
  await admin.tap('The Snow Queen');
  await admin.tap('edit');
  await admin.see(/^This Calendar Item is based on an Event/);
  expect(await admin.control('Delete calendar item').count()).toBe(0);
});

test('a reminder reaches the families of a class once, whatever the admin taps afterwards', async () => {
  const office = await studio.as('admin@north.example');
  const [{ id: Studio }] = await office.all('Studios');
  const { id: family } = (await office.all('Users')).find(({ email }) => email === 'parent@north.example');
  const { id: child } = await office.create('Students', { FirstName: 'Zoe', Users: [family], Studio });
  await office.create('Classes', { NameOfClassGroup: 'Clogging', Students: [child], Studio });

  const parent = await studio.visit('parent@north.example');
  await parent.see(/^Hello/);
  const admin = await studio.visit('admin@north.example');
  await admin.tap('Admin');
  await admin.tap('Reminders');
  await admin.see('Picture day', 'Not sent');
  await admin.tap('add');
  await admin.tap('A class');
  await admin.fill({ 'Find the class': 'clog' });
  await admin.choose('Class', 'Clogging');
  await admin.fill({ Title: 'Bring clogs', Details: 'Both of them.', 'Date of the Class': inDays(5, '16:00') });
  await admin.tap('Next');
  await admin.tap('Yes');
  await admin.fill({ 'How many days in advance?': '2.7' });
  await admin.tap('Send');
  await admin.see('Both of them.', 'Sent');
  await parent.tap('Bring clogs');
  await parent.see('Both of them.', 'Clogging');
  expect(await parent.control('Secondary Reminder').count()).toBe(0);

  // The browser's way back leads over the screen that has sent it.
  await admin.page.goBack();
  await admin.see('This reminder has been sent.');
  await admin.tap('close');
  await admin.tap('Bring clogs');
  await admin.see('Secondary Reminder');
  expect(await admin.control('Send').count()).toBe(0);
  await admin.tap('back');
  await admin.see('Reminders');
  expect(await parent.text(/^New Reminder/).count()).toBe(0);

  const [saved] = (await office.all('Reminders')).filter(reminder => reminder[fieldId('Reminders', 'Title')] === 'Bring clogs');
  expect([saved[fieldId('Reminders', 'HowManyDaysInAdvance')], saved[fieldId('Reminders', 'SecondaryReminderDate')]]).toEqual([2, inDays(3, '').slice(0, 10)]);
});

test('a reminder that reaches nobody says so, and leaves a way back', async () => {
  const office = await studio.as('admin@north.example');
  const [{ id: Studio }] = await office.all('Studios');
  const { id: Class } = await office.create('Classes', { NameOfClassGroup: 'Flamenco', Studio });
  const { id } = await office.create('Reminders', { Title: 'Bring fans', Class, Studio });
  const admin = await studio.visit('admin@north.example');
  await admin.see(/^Hello/);
  // A link alone sends nothing.
  await studio.open(admin, 'trigger', { Reminders: id });
  await admin.see(/^Hello/);
  await studio.open(admin, 'reminderSent', { Reminders: id });
  expectError(/422/);
  await admin.tap('Send');
  await admin.see('There is nobody to send this reminder to.');
  await admin.tap('close');
  await admin.see('Bring fans', 'Not sent yet');
});
