import { expect, test } from 'vitest';
import { fieldId } from '../server/studio/keys.ts';
import { expectError } from '../tools/browser.ts';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();

/** How people of the studio see each other, by the beginning of their address. */
async function namesOf(...roles: readonly string[]) {
  const users = await (await studio.as('owner@north.example')).all('Users');
  return roles.map(role => users.find(({ email }) => email === `${role}@north.example`)[fieldId('Users', 'FullName')].replace('\u00a0', ' '));
}

test('staff put people on a show and write what they have to know; a volunteer reads it, and changes nothing', async () => {
  const [owner, instructor, volunteer] = await namesOf('owner', 'instructor', 'volunteer');
  const staff = await studio.visit('instructor@north.example');
  await staff.tap('Events');
  await staff.tap('Spring Showcase');
  await staff.tap('settings');
  await staff.tap('Staff');
  await staff.see('0 Volunteers');
  await staff.tap('Staff & Assistants');
  await staff.see('None added so far');
  await staff.tap('add');
  for (const name of [volunteer, instructor]) {
    await staff.fill({ 'Filter by name': name });
    await expect.poll(() => staff.text(owner).count()).toBe(0);
    await staff.tap(name);
    await staff.tap('Checkin');
    await staff.tap('Add Staff & Assistants');
    await staff.field('Filter by name').waitFor();
    await expect.poll(() => staff.control(name).count()).toBe(0);
  }
  await staff.tap('back');
  await staff.see('2 volunteers');
  await staff.tap(`edit ${volunteer}`);
  await staff.fill({ 'Describe a role for this volunteer': 'Ushers' });
  await staff.tap('Save Changes');
  await staff.see('Ushers', 'CheckIn');
  await staff.tap(`edit ${instructor}`);
  await staff.tap('Remove Volunteer');
  await staff.tap('Are you sure?');
  await staff.see('1 volunteer');
  await staff.tap('back');

  await staff.tap('Instructions');
  await staff.tap('add');
  await staff.fill({ 'Instructions 1': 'Wear black.' });
  const [chooser] = await Promise.all([staff.page.waitForEvent('filechooser'), staff.control('Attachments, Choose File').click()]);
  await chooser.setFiles({ name: 'Way in.txt', mimeType: 'text/plain', buffer: Buffer.from('Through the yard.') });
  await staff.see('Way in.txt');
  await staff.tap('Add Instruction');
  await staff.see('1 instruction');
  // The removal of before has left its flow at the last question.
  await staff.tap('Wear black.');
  await staff.control('Remove Instruction').waitFor();

  const helper = await studio.visit('volunteer@north.example');
  await helper.tap('Events');
  await helper.tap('Spring Showcase');
  await helper.tap('Staff');
  await helper.see('1 Volunteer', '1 instruction');
  await helper.tap('Instructions');
  await helper.tap('Wear black.');
  await helper.see('Way in.txt', 'Not provided');
  const controls = helper.page.locator('[role=button]:not([inert] *)');
  expect(await controls.evaluateAll(all => all.map(one => one.ariaLabel))).toEqual(['Download', 'Back']);
  const [file] = await Promise.all([helper.page.waitForEvent('popup'), helper.tap('download')]);
  await file.getByText('Through the yard.').waitFor();
});

test('what staff write to the admin is new there until it is read, and nobody else gets it', async () => {
  const [me, admin] = await namesOf('staff', 'admin');
  const staff = await studio.visit('staff@north.example');
  await staff.tap('Staff');
  await staff.tap('Staff Connect');
  await staff.tap('Private');
  await staff.tap(admin);
  await staff.see('Conversation');
  await staff.fill({ Message: 'Who has the key?' });
  await staff.tap('send');
  await staff.see('Who has the key?', /^Me - /);

  const office = await studio.visit('admin@north.example');
  await office.tap('Admin');
  await office.tap('Conversations');
  await office.see(`${me}/`);
  const marks = () => office.control('New').count();
  const before = await marks();
  await office.tap(`${me}/${admin}`);
  await office.see('Who has the key?');
  await office.fill({ Message: 'It hangs in the office.' });
  await office.tap('send');
  await office.see('It hangs in the office.');
  await office.tap('back');
  await expect.poll(marks).toBe(before - 1);

  await staff.tap('back');
  await staff.tap('back');
  await staff.tap('new');
  await staff.see('It hangs in the office.');
  const text = fieldId('Messages', 'MessageText');
  const letters = async (email: string) => (await (await studio.as(email)).all('Messages')).filter(message => /key|hangs/.test(message[text])).length;
  expect([await letters('staff@north.example'), await letters('owner@north.example'), await letters('parent@north.example')]).toEqual([2, 0, 0]);
});

test('nobody writes to themselves because the connection broke as a conversation began', async () => {
  const admin = (await namesOf('admin'))[0]!;
  const assistant = await studio.visit('assistant@north.example');
  await assistant.see(/^Hello/);
  await studio.open(assistant, 'staffConnect');
  expectError(/ERR_FAILED/);
  let writes = 0;
  await assistant.page.route('**/tables/**', route => (route.request().method() === 'GET' || !writes++ ? route.continue() : route.abort()));
  await assistant.control(admin).click();
  await expect.poll(() => writes).toBeGreaterThan(1);
  const titlesOf = async (role: string) =>
    (await (await studio.as(`${role}@north.example`)).all('Conversations')).map(one => one[fieldId('Conversations', 'ConversationTitle')]);
  const [begun] = await titlesOf('assistant');
  expect(await titlesOf('admin')).toContain(begun);
});

test('a message to the staff reaches each of them once, and shows at their tap', async () => {
  const south = await studio.as('staff@south.example');
  const [{ id: Studio }] = await south.all('Studios');
  await south.create('Messages', { MessageText: 'Southern gossip', GroupMessage: true, Studio });

  const [instructor, parent] = await Promise.all(['instructor', 'parent'].map(role => studio.visit(`${role}@north.example`)));
  await Promise.all([instructor!, parent!].map(person => person.see(/^Hello/)));
  const staff = await studio.visit('staff@north.example');
  await staff.tap('Staff');
  await staff.tap('Staff Connect');
  await staff.tap('Group');
  await staff.see('Costumes have arrived!');
  const write = async (text: string) => {
    await staff.fill({ Message: text });
    await staff.tap('send');
    await staff.see(text);
  };
  await write('The bus leaves at nine.');
  await instructor!.tap('Staff Group Message');
  await instructor!.see('Group Connect', 'The bus leaves at nine.');
  // A chat that is open already is loaded anew.
  // Its writer leaves before the server has answered.
  await staff.page.route('**/tables/**', async route => {
    const isSent = route.request().method() === 'POST';
    if (isSent) await staff.see('Conversations');
    await route.continue();
  });
  await staff.fill({ Message: 'At ten.' });
  const asked = staff.page.waitForRequest(request => request.method() === 'POST' && request.url().includes('/tables/'));
  await staff.control('send').click();
  await asked;
  await staff.page.goBack();
  await instructor!.tap('Staff Group Message');
  await instructor!.see('At ten.');
  expect(await instructor!.text(/Southern|Staff Group Message/).count()).toBe(0);
  await instructor!.tap('back');
  await instructor!.see(/^Hello/);

  expect(await parent!.text('Staff Group Message').count()).toBe(0);
  await parent!.tap('Classes & dances');
  await parent!.tap('Staff Connect');
  await parent!.control('Private').waitFor();
  expect(await parent!.control('Group').count()).toBe(0);
  const read = await (await studio.as('parent@north.example')).all('Messages');
  expect(read.filter(message => message[fieldId('Messages', 'GroupMessage')])).toEqual([]);
});

test('volunteers read what is posted for them, and nothing that is for staff', async () => {
  const admin = await studio.visit('admin@north.example');
  await admin.tap('Admin');
  await admin.tap('Events');
  await admin.tap('The Snow Queen');
  await admin.tap('Staff');
  await admin.tap('Connect');
  await admin.see('Event Chat');
  const write = async (text: string) => {
    await admin.fill({ Message: text });
    await admin.tap('send');
    await admin.see(text);
  };
  await write('Park behind the theater.');
  await admin.tap('Write to staff only');
  await admin.see('Event Chat: Staff');
  await write('The flowers are a surprise.');

  const volunteer = await studio.visit('volunteer@north.example');
  await volunteer.tap('The Snow Queen');
  await volunteer.tap('Staff');
  await volunteer.tap('Connect');
  await volunteer.see('Volunteer Connect', 'Park behind the theater.');
  expect(await volunteer.text(/surprise/).count()).toBe(0);
  expect(await volunteer.field('Message').count()).toBe(0);
});
