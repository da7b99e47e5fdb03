import { expect, test } from 'vitest';
import { expectError } from './browser.ts';
import { signIn, useStudio } from './studio.ts';

const studio = useStudio();

test.each([
  ['nophone', 'Complete Profile'],
  ['nocode', 'Company/Studio Code'],
  ['inactive', 'Your Studio may still be in the process of being set up.'],
  ['wrongcode', "The Studio Code in your account doesn't match"],
  ['unapproved', 'Please wait for the curtains to raise.'],
  ['portal', 'you are logging into the incorrect app'],
  ['staff', 'Hello, '],
])('whoever signs in as %s comes to "%s"', async (role, words) => {
  const person = await studio.visit(`${role}@north.example`);
  await person.see(words);
});

test('a wrong password keeps what was typed, a forgotten one is replaced', async () => {
  const email = 'staff@north.example';
  const sam = await studio.visit();
  expectError(/sessions/);
  await signIn(sam, email, 'shwotime');
  await sam.see('This email address and password do not belong together.');
  await sam.tap('OK');
  expect(await sam.field('Email').inputValue()).toBe(email);

  await sam.tap('Forgot password?');
  await sam.see('Password Reset');
  await sam.fill({ Email: email });
  await sam.tap('Submit');
  await sam.see('An email is on its way!');
  await sam.tap('Awesome');
  const [mail] = studio.mailsTo(email);
  await sam.fill({ Email: email, Password: mail!.match(/^ {4}(\w+)$/m)![1]! });
  await sam.tap('Login');

  await sam.see('Create New Password');
  await sam.page.goBack(); // Only a new password leads on.
  await sam.fill({ 'New Password': 'curtain call' });
  await sam.tap('Submit');
  await sam.see('Hello, ');

  await sam.tap('Sign out');
  await sam.tap('Encore');
  await sam.fill({ Email: email, Password: 'curtain call' });
  await sam.tap('Login');
  await sam.see('Hello, ');
});
