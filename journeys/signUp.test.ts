import { expect, test } from 'vitest';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();

test('somebody new signs up, joins the studio, and gets in once it has approved', async () => {
  const ada = await studio.visit();
  await ada.tap('Make an Entrance');
  await ada.tap('Signup');
  await ada.see('Please allow some time');
  await ada.fill({ 'First Name': 'Ada', 'Last Name': 'Quill', Email: 'ada@quill.example', Password: 'curtain call' });
  await ada.tap('Signup');
  await ada.see('This field is required.');
  await ada.tap('Opt In (Authorizes use of this information to personalize app functionality)');
  await ada.tap('Signup');

  await ada.see('Complete Profile', 'Ada Quill', 'ada@quill.example');
  await ada.tap('My number is from another country');
  await ada.fill({ 'Country Code': '+44', 'Phone Number': '20 7946 0018' });
  await ada.tap('Continue');
  await ada.tap('Skip');
  await ada.fill({ 'Enter company/studio code...': 'North' });
  await ada.see('Welcome to Northlight Dance Company!');
  await ada.tap('Submit');
  await ada.see('Please wait for the curtains to raise.');

  const owner = await studio.as('owner@north.example');
  const account = (await owner.all('Users')).find(({ email }) => email === 'ada@quill.example');
  expect(account.full_name).toBe('Ada\u00a0Quill');
  await owner.change('Users', account.id, { Approved: true });
  await ada.tap('Help');
  await ada.see('Contact Us');
  await ada.tap('back');
  await ada.see('Hello, Ada');
  await ada.tap('Phone number');
  await ada.see('+44 20 7946 0018');
});
