import { expect, test } from 'vitest';
import { fieldId } from '../server/studio/keys.ts';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();

test('a student who is given up is gone, another one goes all the way through the studio', async () => {
  const admin = await studio.visit('admin@north.example');
  const check = (name: string) => admin.press(admin.page.getByRole('checkbox', { name }));
  await admin.tap('Admin');
  await admin.tap('Students');
  await admin.see('110 students');
  await admin.tap('add');
  await admin.fill({ 'First Name': 'Noemi', 'Last Name': 'Vogel' });
  await admin.tap('Create student');
  await admin.see('2/2: Guardian Details');
  await admin.tap('back');
  await admin.see('1/2: New Student');
  await admin.tap('close');
  await admin.see('110 students');

  await admin.tap('add');
  await admin.fill({ 'First Name': 'Noemi' });
  await admin.tap('Create student');
  await admin.see('This field is required.');
  await admin.fill({ 'Last Name': 'Vogel' });
  // The next button comes just where this one was, and a second touch would finish the student without a guardian.
  await admin.touchTwice('Create student');
  await admin.fill({ 'Guardian Contact Name': 'Ines Vogel', 'Guardian Contact Number': '(312) 555-0123' });
  await admin.tap('Finish');
  await admin.see('Student Added', 'Noemi Vogel');
  await admin.tap("Student's Classes");
  await admin.see('Classes (0)');
  await admin.search('ballet', 'Acro Level 2');
  await check('Ballet III');
  await admin.see('Classes (1)');
  await admin.search('acro', 'Ballet III');
  await check('Acro Level 2');
  await admin.see('Classes (2)');
  await admin.tap('Continue');
  await admin.see('Classes of Noemi Vogel', 'Ballet III');
  await admin.tap('Snowfall');

  // Out of the class, but still in its dance.
  await admin.tap('back');
  await admin.see('Classes (2)');
  await check('Acro Level 2');
  await admin.see('Classes (1)');
  await admin.tap('Continue');
  const stray = 'Noemi Vogel performs in these dances';
  await admin.see(stray);
  await admin.tap('Snowfall');
  await admin.text(stray).waitFor({ state: 'hidden' });
  await admin.tap('Finish');
  await admin.see('Ines Vogel', '1 class', '0 dances');

  await admin.tap('Edit');
  await admin.fill({ 'Last Name': 'Vogel-Lind' });
  await admin.tap('Inactive Student');
  await admin.tap('Save changes');
  await admin.see('Noemi Vogel-Lind');
  await studio.open(admin, 'adminHome');
  await admin.tap('Students');
  await admin.tap('Inactive');
  await admin.see('Select the Student to activate.');
  await admin.tap('Noemi Vogel-Lind');
  await admin.control('Noemi Vogel-Lind').waitFor({ state: 'hidden' });
  await admin.tap('back');
  await admin.fill({ Search: 'noemi vogt' });
  await admin.see('No Results');
  await admin.text('Recently added').waitFor({ state: 'hidden' });
  await admin.fill({ Search: 'noemi vogel' });
  await admin.control('Noemi Vogel-Lind').last().click();

  await admin.tap('Delete student');
  await admin.see('Are you sure?', 'Noemi Vogel-Lind participates in 1 Class and 0 Dances.');
  await admin.tap('Delete');
  await admin.see('110 students');
  await admin.tap('back');
  await admin.see('The season');
});

test('a student added straight into a class leaves it, and then its dance', async () => {
  const admin = await studio.visit('admin@north.example');
  await admin.tap('Admin');
  await admin.tap('Classes');
  await admin.tap('Acro Level 2');
  await admin.tap('Add student');
  await admin.fill({ 'First Name': 'Abel', 'Last Name': 'Aalto', 'Guardian Contact Number': '+358 40 1234567' });
  await admin.tap('Non-US phone number');
  await admin.tap('Add new student');
  await admin.tap('Students');
  await admin.tap('Settings applications Abel Aalto');
  await admin.see('Set Dances for Student');
  await admin.tap('Snowfall');
  await admin.tap('Finish');

  await admin.tap('settings');
  await admin.tap('Abel Aalto');
  await admin.see('Remove Dances?', 'You have just removed Abel Aalto from this class.');
  await admin.page.getByRole('checkbox', { name: 'Snowfall', checked: true }).click();
  await admin.control('Snowfall').waitFor({ state: 'hidden' });
  await admin.tap('Finish');

  const office = await studio.as('admin@north.example');
  const abel = (await office.all('Students')).find(student => student[fieldId('Students', 'LastName')] === 'Aalto');
  expect(abel[fieldId('Students', 'GuardianNumberDigits')]).toBe(358401234567);
});

test('children of one name are marked, beside those whose name is written otherwise or missing', async () => {
  const [admin, office] = [await studio.visit('admin@north.example'), await studio.as('admin@north.example')];
  const [{ id: Studio }] = await office.all('Studios');
  for (const [FirstName, LastName] of [
    ['Una', 'aalto'],
    ['Ada', 'Aalto'],
    ['Ada', 'Aalto'],
    ['Ole', null],
  ] as const)
    await office.create('Students', { FirstName, LastName, Name: `${FirstName}\u00a0${LastName ?? ''}`, Studio });
  await admin.tap('Admin');
  await admin.tap('Students');
  await admin.see('Recently added', 'Una aalto');
  await expect.poll(() => admin.control('Ada Aalto').filter({ hasText: 'Same name' }).count()).toBe(2);
});

test('nothing of the other studio shows', async () => {
  const south = await studio.as('owner@south.example');
  const waiting = await studio.as('unapproved@south.example');
  const [{ id: Studio }] = await south.all('Studios');
  await south.create('Students', { FirstName: 'Abby', LastName: 'Aa-Southern', Name: 'Abby Aa-Southern', Studio });
  await south.create('Students', { FirstName: 'Ally', LastName: 'Aa-Southern', Name: 'Ally Aa-Southern', InactiveStudent: true, Studio });
  await south.create('Classes', { NameOfClassGroup: 'Aa-Southern Ballet', Studio });
  const me = (await waiting.all('Users')).find(({ email }) => email === 'unapproved@south.example');
  await waiting.change('Users', me.id, { LastName: 'Aa-Southern', FullName: 'Sue Aa-Southern' });

  const owner = await studio.visit('owner@north.example');
  const seeOnly = async (...texts: (string | RegExp)[]) => {
    await owner.see(...texts);
    expect(await owner.text(/Southern/).count()).toBe(0);
  };
  await owner.tap('Admin');
  await owner.tap('Students');
  await seeOnly('Recently added', 'Finn Abara');
  await owner.tap('Inactive');
  await seeOnly('Amara Khan');
  await owner.tap('back');
  await owner.tap('Finn Abara');
  await owner.tap('Classes');
  await seeOnly('Acro Level 2');
  await studio.open(owner, 'adminHome');
  await owner.tap('Users');
  await owner.tap('Admit New Users');
  await seeOnly('Leila Okafor');
  await owner.tap('All Users');
  await owner.tap('Client & Student Accounts');
  await owner.tap('Clients');
  await owner.tap('Students');
  await owner.control('Delete Felix Duarte').waitFor();
  await seeOnly('Clients');
});
