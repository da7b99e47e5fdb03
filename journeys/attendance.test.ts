import { expect, test } from 'vitest';
import { fieldId } from '../server/studio/keys.ts';
import { timeZone } from '../tools/browser.ts';
import type { Person } from '../tools/person.ts';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();

async function visitClass(role: string, name: string) {
  const person = await studio.visit(`${role}@north.example`);
  await person.tap('Staff');
  await person.tap('Classes');
  await person.tap(name);
  return person;
}

const field = {
  name: fieldId('AttendanceRecords', 'NameOfStudent'),
  tag: fieldId('AttendanceRecords', 'AttendanceTag'),
  time: fieldId('AttendanceRecords', 'DateTime'),
  present: fieldId('AttendanceRecords', 'Present'),
};
/** As a date field takes a day. */
const calendar = new Intl.DateTimeFormat('en-CA', { timeZone });
function dayBefore(days: number) {
  const date = new Date();
  date.setDate(date.getDate() - days);
  return calendar.format(date);
}
const told = (day: string) => new Intl.DateTimeFormat('en-US', { dateStyle: 'medium' }).format(new Date(`${day}T12:00`));

/** A child's row: its name, and beside it what can be pressed. */
const rowOf = (person: Person, name: string) => person.control(name).locator('..');
const mark = async (person: Person, name: string, word: 'Present' | 'Absent') => {
  await rowOf(person, name).getByRole('button', { name: word }).click();
  await rowOf(person, name).getByRole('button').nth(2).waitFor({ state: 'detached' });
};

test('a class is marked for today and another day, and colleagues who mark the same child make one record', async () => {
  const [instructor, colleague] = await Promise.all([visitClass('instructor', 'Ballet III'), visitClass('staff', 'Ballet III')]);
  const [today, before] = [dayBefore(0), dayBefore(5)];
  await Promise.all([instructor, colleague].map(person => person.tap('Take attendance')));
  await Promise.all([instructor, colleague].map(person => person.see('Ballet III', told(today))));
  const names = instructor.page.locator('[role=button]:not([inert] *)').filter({ has: instructor.page.locator('img') });
  await names.nth(1).waitFor();
  const [first, second] = (await names.allInnerTexts()).map(text => text.trim().replace('\u00a0', ' '));
  // Neither has seen yet what the other one does.
  await mark(instructor, first!, 'Present');
  await mark(colleague, first!, 'Absent');
  await mark(instructor, second!, 'Absent');
  await instructor.fill({ Day: before });
  await instructor.see(told(before));
  await expect.poll(() => rowOf(instructor, first!).getByRole('button').count()).toBe(3);
  await mark(instructor, first!, 'Present');

  const records = (await (await studio.as('owner@north.example')).all('AttendanceRecords')).filter(record => [today, before].includes(record[field.tag]));
  const found = records.map(record => `${record[field.name].replace('\u00a0', ' ')}, ${record[field.tag]}: ${record[field.present]}`);
  expect(found.sort()).toEqual([`${first}, ${before}: true`, `${first}, ${today}: false`, `${second}, ${today}: false`].sort());
  // In the zone of the studio the lesson is on its day.
  for (const record of records) expect(calendar.format(new Date(record[field.time]))).toBe(record[field.tag]);

  await instructor.tap('back');
  await instructor.tap('Attendance history');
  await instructor.see(new RegExp(`^${told(today)}, `), new RegExp(`^${told(before)}, `));
});

test('a dress code issue is noted in a record of last week, which stays on its day', async () => {
  const instructor = await visitClass('instructor', 'Hip Hop Juniors');
  const [{ [field.tag]: before }] = await (await studio.as('owner@north.example')).all('AttendanceRecords');
  await instructor.tap('Take attendance');
  await instructor.fill({ Day: before });
  await instructor.see(told(before));
  const taken = instructor.page.getByRole('button', { name: /^Edit .+: (Present|Absent)$/ });
  const row = instructor.page.locator('div:has(> [role=button] img)').filter({ has: taken });
  await row.first().locator(taken).click();
  await instructor.see('Edit Attendance Record');
  await instructor.tap('Dress Code Issue');
  await instructor.fill({ 'Dress Code Note': 'No sneakers' });
  await instructor.tap('Update attendance');
  await instructor.see('Take Attendance');
  await row.first().getByRole('button').first().click();
  await instructor.see('Attendance Overview', 'Hip Hop Juniors', told(before), 'No sneakers', /110 students/);
  await instructor.fill({ Search: 'kowalski' });
  await instructor.see('Same name');
  await instructor.tap('back');
  await instructor.tap('back');
  await instructor.tap('Attendance history');
  await instructor.see('No sneakers');
});

test('an assistant takes attendance, and reads neither reports nor what instructors are told', async () => {
  const assistant = await visitClass('assistant', 'Tiny Twirlers');
  await assistant.see('Attendance history', 'Class notes', 'Assistant notes');
  for (const way of ['Progress reports', 'Instructor notes']) expect(await assistant.control(way).count()).toBe(0);
  await assistant.tap('Take attendance');
  const buttons = assistant.page.getByRole('button', { name: 'Present' });
  const waiting = assistant.page.getByRole('button', { name: /^Present: Alexandria/ });
  await waiting.waitFor();
  // Beside both buttons this name takes a line more than beside a word. The thumb is on its way to the next row.
  const next = async () => (await buttons.nth(1).boundingBox())!.y;
  const before = await next();
  await waiting.click();
  await assistant.page.getByRole('button', { name: /^Edit Alexandria.+: Present$/ }).waitFor();
  expect(await next()).toBe(before);

  const desk = await studio.as('assistant@north.example');
  expect(await desk.all('ProgressReports')).toEqual([]);
  const notes = await desk.all('NoteEntries');
  expect(notes.length).toBeGreaterThan(0);
  expect(notes.filter(note => note[fieldId('NoteEntries', 'InstructorNote')])).toEqual([]);
});
