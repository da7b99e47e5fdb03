import { expect, test } from 'vitest';
import { fieldId } from '../server/studio/keys.ts';
import { expectError } from '../tools/browser.ts';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();
const heart = '\ue87d';

test('a mother is let in at the stage door, and finds herself with her children', async () => {
  const ada = await studio.visit();
  await ada.tap('Make an Entrance');
  await ada.tap('Signup');
  await ada.fill({ 'First Name': 'Ada', 'Last Name': 'Quill', Email: 'ada@quill.example', Password: 'curtain call' });
  await ada.tap('Opt In (Authorizes use of this information to personalize app functionality)');
  await ada.tap('Signup');
  await ada.fill({ 'Phone Number': '(773) 555-0142' });
  await ada.tap('Continue');
  await ada.fill({ 'Participating Performers': 'Finn and Hana' });
  await ada.tap('Submit');
  await ada.fill({ 'Enter company/studio code...': 'NORTH' });
  await ada.tap('Submit');
  await ada.see('Please wait for the curtains to raise.');

  const admin = await studio.visit('admin@north.example');
  await admin.tap('Admin');
  await admin.tap('Someone is at the stage door');
  await admin.see('Click on name to approve.', 'Finn and Hana');
  // The line is lost for a moment. Ada is told all the same, once she is let in.
  expectError(/ERR_FAILED/);
  let writes = 0;
  await admin.page.route('**/tables/**', route => (route.request().method() === 'GET' || writes++ ? route.continue() : route.abort()));
  await admin.tap('Ada Quill');
  await ada.tap("You've been approved in Tarnell Portal!");
  await ada.see('Hello, Ada');

  await admin.see('New User', '(773) 555-0142');
  expect(await admin.control('Owner').count()).toBe(0);
  await admin.tap('Client');
  await admin.tap('Guardian');
  await admin.tap('Link students');
  await admin.see('Is this Student an Assistant?');
  await admin.tap('No');
  await admin.see('Does this User need to be assigned a Student?');
  await admin.tap('Yes');
  await admin.see('Select Student(s) to link to Ada Quill');
  await admin.fill({ 'Enter Text': 'abara' });
  await admin.control('Leo Bennett').waitFor({ state: 'hidden' });
  await admin.tap('Finn Abara');
  await admin.tap('Hana Abara');
  await admin.tap('Update');

  await admin.tap('Unassigned Accounts');
  await admin.tap('Not staff, client or student');
  await admin.tap('Users without students');
  await admin.control('Delete Leila Okafor').waitFor();
  expect(await admin.text('Ada Quill').count()).toBe(0);

  const others = /@(home|north)\.example/;
  for (const child of ['Finn Abara', 'Hana Abara']) {
    await studio.open(admin, 'adminHome');
    await admin.tap('Students');
    await admin.fill({ Search: child });
    await admin.text('Recently added').waitFor({ state: 'hidden' });
    await admin.tap(child);
    await admin.tap('Users');
    await admin.see('ada@quill.example', others);
    await admin.fill({ 'Enter Text': 'quill' });
    await admin.text(others).first().waitFor({ state: 'hidden' });
    await admin.see('Ada Quill');
    expect(await admin.text(heart).count()).toBe(1);
  }
});

test('who is blocked stays out, until somebody approves them after all', async () => {
  const admin = await studio.visit('admin@north.example');
  await admin.tap('Admin');
  await admin.tap('Users');
  await admin.tap('Admit New Users');
  const answered = admin.page.waitForResponse(reply => reply.request().method() === 'PUT');
  await admin.tap('Block Leila Okafor');
  await answered;
  await admin.see('Blocked');
  const leila = await studio.visit('unapproved@north.example');
  await leila.see("The Studio Code in your account doesn't match");
  await admin.tap('Leila Okafor');
  await admin.see('New User');
  await leila.tap("You've been approved in Tarnell Portal!");
  await leila.see('Hello, Leila');
});

test('an owner makes a teacher an admin, but only owners make owners', async () => {
  const teacher = await studio.visit('staff@north.example');
  await teacher.see('Hello, Thea');
  expect(await teacher.control('Admin').count()).toBe(0);

  const owner = await studio.visit('owner@north.example');
  await owner.tap('Admin');
  await owner.tap('Users');
  await owner.tap('Existing Users');
  await owner.tap('Admin & Staff Accounts');
  await owner.tap('Thea Kowalski');
  await owner.see('Owner');
  const saved = owner.page.waitForResponse(reply => reply.request().method() === 'PUT');
  await owner.tap('Admin');
  await saved;

  await teacher.page.reload();
  await teacher.tap('Admin');
  await teacher.tap('Users');
  await teacher.tap('Existing Users');
  await teacher.tap('Admin & Staff Accounts');
  await teacher.control('Delete Rosa Cho').waitFor();
  expect(await teacher.control('Delete Yara Joshi').count()).toBe(0);
  await teacher.tap('Rosa Cho');
  await teacher.control('Assistant').waitFor();
  expect(await teacher.control('Owner').count()).toBe(0);
  await teacher.tap('back');
  await teacher.tap('Thea Kowalski');
  await teacher.see('This is your own account.');
  expect(await teacher.control('Staff').count()).toBe(0);
  await teacher.tap('back');
  await teacher.tap('Yara Joshi');
  await teacher.see('This is the account of an owner.');
  expect(await teacher.control('Staff').count()).toBe(0);

  const office = await studio.as('staff@north.example');
  const rosa = (await office.all('Users')).find(({ email }) => email === 'assistant@north.example');
  await expect(office.change('Users', rosa.id, { IsOwner: true })).rejects.toThrow('Only other owners can do this.');
});

test('the office deletes an account, links an assistant to a class, and corrects the phone number of the studio', async () => {
  const admin = await studio.visit('admin@north.example');
  await admin.tap('Company');
  await admin.see('(847) 555-0100');
  await admin.tap('Set up studio');
  await admin.fill({ 'Phone Number': '(847) 555-0177' });
  await admin.tap('Save changes');
  await admin.see('Company', '(847) 555-0177');
  await admin.tap('back');

  await admin.tap('Admin');
  await admin.tap('Users');
  await admin.tap('Existing Users');
  await admin.tap('Client & Student Accounts');
  await admin.tap('Clients');
  await admin.tap('Delete Milo Tran');
  await admin.page.getByRole('region', { name: 'Are you sure you want to delete this user?' }).waitFor();
  await admin.tap('Cancel');
  await admin.tap('Delete Milo Tran');
  await admin.tap('Yes');
  await admin.see('Ivy Castillo');
  expect(await admin.text('Milo Tran').count()).toBe(0);

  // Who is hidden from this list can still be found, and brought back.
  await admin.tap('Ivy Castillo');
  const hidden = admin.page.waitForResponse(reply => reply.request().method() === 'PUT');
  await admin.tap('Hidden from the client list');
  await hidden;
  await admin.tap('back');
  await admin.text('Ivy Castillo').waitFor({ state: 'hidden' });
  await admin.tap('back');
  await admin.tap('Admin & Staff Accounts');
  await admin.see('Hidden client');
  await admin.tap('Ivy Castillo');
  await admin.see('User Account');
  await admin.tap('back');
  await admin.tap('back');
  await admin.tap('back');

  const office = await studio.as('admin@north.example');
  const ballet = (await office.all('Classes')).find(one => one[fieldId('Classes', 'NameOfClassGroup')] === 'Ballet III');
  const teacher = (await office.all('Users')).find(({ email }) => email === 'staff@north.example');
  await office.change('Classes', ballet.id, { Assistant: teacher.id });
  await admin.tap('Classes');
  await admin.tap('Ballet III');
  await admin.tap('Link Assistant');
  // The one who is linked stands there already, though she is no assistant any more.
  const linked = () => admin.field('Select...').locator('option:checked').textContent();
  await expect.poll(linked).toBe('Thea\u00a0Kowalski');
  await admin.choose('Select...', 'Rosa Cho');
  await admin.tap('Link Assistant');
  await admin.see('Ballet III', 'Rosa Cho');
  await admin.tap('Link Assistant');
  await expect.poll(linked).toBe('Rosa\u00a0Cho');
  await admin.tap('Link Assistant');
  await admin.see('Ballet III', 'Rosa Cho');

  const volunteer = await studio.visit('volunteer@north.example');
  await volunteer.see('Around the studio');
  expect(await volunteer.control('Company').count()).toBe(0);
});
