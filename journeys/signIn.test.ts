import { expect, test } from 'vitest';
import { schema } from '../app/registry/schema.ts';
import { fill, press, signIn, useStudio } from './studio.ts';

const studio = useStudio();

test.each([
  ['staff', 'Hello, '],
  ['nophone', 'Complete Profile'],
  ['nocode', 'Company/Studi0'],
  ['inactive', 'Your Studio may still be'],
  ['wrongcode', "The Studio Code in your account doesn't match"],
  ['unapproved', 'Please wait for the curtains to raise.'],
  ['portal', 'you are logging into the incorrect app'],
])('after signing in, %s comes to "%s"', async (role, words) => {
  const page = await studio.open();
  await signIn(page, `${role}@north.example`);
  await page.getByText(words).waitFor();
});

test('a wrong password is told, and what was typed stays', async () => {
  const page = await studio.open();
  await signIn(page, 'staff@north.example', 'wrong');
  await press(page, 'OK');
  expect(await page.getByLabel('Email').inputValue()).toBe('staff@north.example');
  await fill(page, 'Password', 'showtime');
  await press(page, 'LOGIN');
  await page.getByText('Hello, ').waitFor();
});

test('somebody new signs up, joins the studio, and gets in once an admin has agreed', async () => {
  const page = await studio.open();
  await press(page, 'MAKE AN ENTRANCE');
  await press(page, 'SIGNUP');
  await fill(page, 'First Name', 'Ada');
  await fill(page, 'Last Name', 'Quill');
  await fill(page, 'Email', 'ada@quill.example');
  await fill(page, 'Password', 'curtain call');
  await press(page, 'SIGNUP');
  await page.getByText('This field is required.').waitFor();
  await page.getByRole('checkbox').last().click();
  await press(page, 'SIGNUP');

  await page.getByText('Complete Profile').waitFor();
  await page.getByRole('switch').click();
  await fill(page, 'Country Code', '+44');
  await fill(page, 'Phone Number', '20 7946 0018');
  await press(page, 'CONTINUE');
  await press(page, 'SKIP');
  await page.getByPlaceholder('Enter company/studio code...').fill('SOUTH');
  await press(page, 'SUBMIT');
  await page.getByText('Please wait for the curtains to raise.').waitFor();

  const owner = await studio.as('owner@south.example');
  const ada = (await owner('Users')).find((user: { email: string }) => user.email === 'ada@quill.example');
  const { fields } = schema.Users;
  expect(ada).toMatchObject({ full_name: 'Ada\u00a0Quill', [fields.PhoneNumber.id]: '+44 20 7946 0018', [fields.CompanyCode.id]: 'SOUTH' });
  await owner('Users', `/${ada.id}`, { [fields.Approved.id]: true }, 'PUT');
  await page.goBack();
  await page.getByText('Hello, Ada').waitFor();
});
