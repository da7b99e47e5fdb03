import { expect, test } from 'vitest';
import { fieldId, type TableKey } from '../server/studio/keys.ts';
import type { Person } from '../tools/person.ts';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();

async function openClass(person: Person, name: string) {
  await person.tap('Staff');
  await person.tap('Classes');
  await person.tap(name);
}
async function visitClass(role: string, name: string) {
  const person = await studio.visit(`${role}@north.example`);
  await openClass(person, name);
  return person;
}
const textsOf = async (email: string, table: TableKey, field: string) => (await (await studio.as(email)).all(table)).map(record => record[field]);

const ratings = [
  'Attendance Rating',
  'Classroom Etiquette Rating',
  'Flexibility Rating',
  'Technique Rating',
  'Stage Presence Rating',
  'Terminology',
  'Musicality',
];
async function report(person: Person, student: string, comment: string) {
  await person.tap(student);
  await person.see('Create Progress Report');
  await person.fill({ ...Object.fromEntries(ratings.map(rating => [rating, '4'])), 'Report Comments': comment });
  await person.tap('Create progress report');
  await person.see('Placement');
  await person.tap('Remain at Current Level');
  await person.tap('Update progress report');
  await person.see('Progress Report', comment, 'Remain at Current Level');
}

test('an instructor reports on two students in a row, and deletes a report', async () => {
  const instructor = await visitClass('instructor', 'Adult Tap');
  await instructor.tap('Progress reports');
  await instructor.see('Adult Tap');
  const rows = instructor.page.locator('[role=button]:not([inert] *)').filter({ has: instructor.page.locator('img') });
  await rows.nth(2).waitFor();
  const [one, other] = (await rows.allInnerTexts()).map(text => text.trim().split('\n')[0]!).filter(Boolean);
  await report(instructor, one!, 'Musical, and on time.');
  await instructor.tap('Next student');
  await report(instructor, other!, 'For somebody else.');
  await instructor.tap('edit');
  await instructor.see('Edit Progress Report', other!);
  await instructor.follow(['Delete', 'Class Students'], ['back', 'All Classes']);

  const comments = await textsOf('staff@north.example', 'ProgressReports', fieldId('ProgressReports', 'ReportComments'));
  expect(comments).toContain('Musical, and on time.');
  expect(comments).not.toContain('For somebody else.');
});

test('a report is corrected, and a class recommended, which puts the student into it', async () => {
  const [name, className] = [fieldId('ProgressReports', 'NameOfStudent'), fieldId('ProgressReports', 'NameOfClass')];
  const reports = await (await studio.as('staff@north.example')).all('ProgressReports');
  const student = reports.find(record => record[className] === 'Lyrical I')[name].replace('\u00a0', ' ');
  const staff = await visitClass('staff', 'Lyrical I');
  await staff.tap('Progress reports');
  await staff.see('Lyrical I');
  await staff.page.getByRole('switch').click();
  await staff.tap(`Reports on ${student}`);
  await staff.see('Student Progress Reports', student);
  await staff.page.getByRole('button', { name: /^view/i }).last().click();
  await staff.see('Listens well and helps the younger ones. Next: cleaner arms in the turns.');
  await staff.tap('edit');
  await staff.fill({ 'Report Comments': 'Musical.' });
  await staff.tap('Update progress report');
  await staff.see('Placement');
  await staff.tap('Move to Lower Level');
  await staff.tap('Update progress report');
  await staff.see('Musical.', 'Move to Lower Level');

  await staff.tap('Next student');
  await staff.tap(`Reports on ${student}`);
  await staff.tap('Recommend Classes');
  // Before the student's own classes are known, no box is ticked.
  await staff.page.getByRole('checkbox', { checked: true }).first().waitFor();
  const free = staff.page.getByRole('checkbox', { checked: false }).first();
  const recommended = (await free.getAttribute('aria-label'))!;
  await free.click();
  await expect.poll(() => staff.text(recommended).count()).toBe(2);
  await studio.open(staff, 'hqHome');
  await openClass(staff, recommended);
  await staff.see(student);
});

test('staff recommend a class of a student who is linked with their account', async () => {
  const recommended = async () => (await textsOf('staff@north.example', 'Classes', fieldId('Classes', 'Recommended'))).filter(Boolean).length;
  const before = await recommended();
  const staff = await studio.visit('staff@north.example');
  await staff.tap('Recommendations');
  await staff.page.getByRole('button', { name: /^Open / }).click();
  await staff.see('Recommendations 2/2');
  await staff.page.getByRole('checkbox', { checked: false }).first().click();
  await expect.poll(recommended).toBe(before + 1);
});

test('a note to the parents reaches the mother, who can only read it, and nobody else', async () => {
  const mother = await studio.visit('parent@north.example');
  await mother.see(/^Hello/);
  const instructor = await visitClass('instructor', 'Creative Movement');
  await instructor.tap('Finn Abara');
  await instructor.tap('Notes');
  await instructor.see('Needs new tap shoes before the show.');
  await instructor.tap('add');
  const text = 'Finn has found his balance.\n\nFor Saturday:\n- black tights\n- hair pins';
  await instructor.fill({ 'Note to Parent/Guardian': text });
  await instructor.tap('Create note');
  await instructor.see(text);

  await mother.tap('New note regarding Finn Abara');
  await mother.see('Student Notes', text);
  // She has no form in which the rest would stand.
  expect(await mother.text(text).evaluate(note => note.scrollHeight <= note.clientHeight + 1)).toBe(true);
  const controls = mother.page.locator('[role=button]:not([inert] *)');
  expect(await controls.evaluateAll(all => all.map(one => one.ariaLabel))).toEqual(['Back']);
  // Later the push is gone.
  await mother.follow(['Back', /^Hello/], ['Messages', 'Student Notes'], ['Finn Abara', text]);

  const note = fieldId('NoteEntries', 'Note1');
  const users = await (await studio.as('owner@north.example')).all('Users');
  const [{ email }] = users.filter(user => user[fieldId('Users', 'IsGuardian')] && !user.email.startsWith('parent@') && user[fieldId('Users', 'Approved')]);
  expect(await textsOf('parent@north.example', 'NoteEntries', note)).toContain(text);
  expect(await textsOf(email, 'NoteEntries', note)).not.toContain(text);
});

test("an admin writes to a class's instructor and assistant, who get to their notes by the push", async () => {
  const office = await studio.as('owner@north.example');
  const users = await office.all('Users');
  const idOf = (role: string) => users.find(({ email }) => email === `${role}@north.example`).id;
  const theClass = (await office.all('Classes')).find(one => one[fieldId('Classes', 'NameOfClassGroup')] === 'Broadway Kids');
  await office.change('Classes', theClass.id, { InstructorsWithUserAccounts: idOf('instructor'), Assistant: idOf('assistant') });

  const [instructor, assistant] = await Promise.all(['instructor', 'assistant'].map(role => studio.visit(`${role}@north.example`)));
  await Promise.all([instructor!, assistant!].map(person => person.see(/^Hello/)));
  const admin = await visitClass('admin', 'Broadway Kids');
  for (const [way, text] of [
    ['Instructor notes', 'Jazz hands, please.'],
    ['Assistant notes', 'Bring the hats.'],
  ] as const) {
    await admin.tap(way);
    await admin.tap('add');
    await admin.fill({ 'Note 1': text });
    await admin.tap('Create note');
    await admin.see(text);
    await admin.tap('back');
  }
  await instructor!.tap('New Feedback!');
  await instructor!.see('Instructor Notes', 'Jazz hands, please.');
  expect(await instructor!.control('edit').count()).toBe(0);
  await assistant!.tap('New Assistant Note');
  await assistant!.see('Assistant Notes', 'Bring the hats.');
  expect(await assistant!.text('Jazz hands, please.').count()).toBe(0);
});

test('an admin enrols a student in Meta Performance and writes a recommendation; no instructor gets there', async () => {
  const south = await studio.as('owner@south.example');
  const [{ id: Studio }] = await south.all('Studios');
  await south.create('Classes', { NameOfClassGroup: 'Aa-Southern Ballet', MetaPerformanceClass: true, Studio });

  const admin = await studio.visit('admin@north.example');
  await admin.tap('Admin');
  await admin.tap('Meta Performance');
  await admin.see('Meta Performance Classes', 'Acro Level 2');
  expect(await admin.text(/Southern/).count()).toBe(0);
  await admin.tap('Acro Level 2');
  const boxes = admin.page.getByRole('checkbox', { checked: false });
  await boxes.first().waitFor();
  const student = (await boxes.first().getAttribute('aria-label'))!;
  await boxes.first().click();
  await admin.tap('back');
  await admin.page.getByRole('switch').click();
  await admin.see('All Students');
  await admin.fill({ Search: student.split(/\s/)[0]! });
  await admin.tap(student);
  await admin.see('Student Health Log');
  for (const text of ['Drink more water.', 'Sleep before shows.']) {
    await admin.tap('Add recommendation');
    await admin.fill({ Recommendations: text });
    await admin.tap('Recommendation');
    await admin.see(new RegExp(text));
  }
  const log = async () => (await admin.text(/^Recommendation:/).allInnerTexts()).slice(0, 2);
  await expect.poll(log).toEqual([expect.stringMatching('Sleep'), expect.stringMatching('Drink')]);

  const instructor = await studio.visit('instructor@north.example');
  await instructor.see(/^Hello/);
  expect(await instructor.control('Admin').count()).toBe(0);
  expect(await (await studio.as('instructor@north.example')).all('HealthLogEntries')).toEqual([]);
});
