import { expect, test } from 'vitest';
import { expectError } from '../tools/browser.ts';
import { Person } from '../tools/person.ts';
import { signIn, useStudio } from '../tools/studio.ts';

const studio = useStudio();

test('whoever signs in comes to the screen that their account needs', async () => {
  const phone = await studio.visit();
  await phone.tap('Make an Entrance');
  for (const [role, words] of [
    ['nophone', 'Complete Profile'],
    ['nocode', 'Company/Studio Code'],
    ['inactive', 'Your Studio may still be in the process of being set up.'],
    ['wrongcode', "The Studio Code in your account doesn't match"],
    ['unapproved', 'Please wait for the curtains to raise.'],
    ['portal', 'you are logging into the incorrect app'],
    ['staff', 'Hello, '],
  ] as const) {
    await signIn(phone, `${role}@north.example`);
    await phone.see(words);
    await phone.tap('Logout');
    await phone.tap('Encore');
  }
});

test('a wrong password keeps what was typed, a forgotten one is replaced', async () => {
  const email = 'staff@north.example';
  expectError(/sessions/);
  const sam = await studio.visit(email, 'shwotime');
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
  await signIn(sam, email, mail!.match(/^ {4}(\w+)$/m)![1]);

  await sam.see('Create New Password');
  const depth = () => sam.page.evaluate(() => history.state.depth);
  const before = await depth();
  await sam.page.goBack(); // Only a new password leads on.
  await expect.poll(depth).toBe(before);
  await sam.page.reload();
  await sam.see('Create New Password');
  await sam.fill({ 'New Password': 'curtain call' });
  await sam.tap('Submit');
  await sam.see('Hello, ');
  await sam.page.reload();
  await sam.see('Hello, ');
  expect(await sam.text('Create New Password').count()).toBe(0);

  await sam.tap('Logout');
  await sam.tap('Encore');
  await signIn(sam, email, 'curtain call');
  await sam.see('Hello, ');

  await studio.open(sam, 'login'); // Signs out, and leaves no screen to go back to.
  await sam.follow(['Forgot password?', 'Password Reset'], ['Cancel', 'Make an Entrance']);
});

test('the tabs of a browser share one session: a sign-out closes all of them, a new password none', async () => {
  const admin = await studio.visit('admin@north.example');
  await admin.see('Hello, ');
  const other = new Person(await admin.page.context().newPage());
  await other.page.goto(admin.page.url());
  await other.see('Hello, ');
  await admin.page.bringToFront();
  await admin.tap('Logout');
  await other.see('Make an Entrance');
  const calls: string[] = [];
  other.page.on('request', request => calls.push(new URL(request.url()).pathname));
  for (const [tab, way] of [
    [admin, 'Encore'],
    [other, 'Make an Entrance'],
  ] as const) {
    await tab.page.bringToFront();
    await tab.tap(way);
    await signIn(tab, 'admin@north.example');
    await tab.see('Hello, ');
  }
  await admin.page.bringToFront();
  expect(calls).not.toContain('/devices/unregister'); // They share their pushes.

  await admin.tap('Password');
  await admin.fill({ Password: 'curtain call' }); // Ends all sessions but the one that they share.
  await admin.tap('Save changes');
  await admin.see('Hello, ');
  await other.page.reload();
  await other.see('Hello, Thea');
});

test('a first visit waits for no font that only later screens need, nor for one that cannot be had', async () => {
  const guest = await studio.visit();
  await guest.page.route(/MaterialIcons|Besley_[46]00|Next_600/, () => {});
  await guest.page.reload({ waitUntil: 'commit' });
  await guest.tap('Make an Entrance');
  await guest.see('Forgot password?');
  const missing = await guest.page.evaluate(() => {
    const written = [...document.querySelectorAll('#root *')].filter(
      ({ childNodes, tagName }) => tagName === 'INPUT' || childNodes[0]?.nodeType === Node.TEXT_NODE,
    );
    return written.map(element => getComputedStyle(element).fontFamily).filter(family => !document.fonts.check(`1em ${family}`));
  });
  expect(missing).toEqual([]);

  expectError(/ERR_FAILED/);
  await guest.page.route(/\.ttf/, route => route.abort());
  await guest.page.reload();
  await guest.see('Make an Entrance');
});
