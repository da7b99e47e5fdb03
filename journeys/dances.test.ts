import { expect, test } from 'vitest';
import { fieldId } from '../server/studio/keys.ts';
import type { Person } from '../tools/person.ts';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();

/** Taps in order, and looks each time for what comes of it. */
async function follow(person: Person, ...steps: (readonly [control: string, ...texts: (string | RegExp)[]])[]) {
  for (const [control, ...texts] of steps) {
    await person.tap(control);
    await person.see(...texts);
  }
}

/** Opens one of the studio's dances. */
async function openDance(person: Person, home: 'Admin' | 'Staff', name: string) {
  await follow(person, [home], ['Dances', 'April Rain']);
  await person.search(name.slice(1, 6), 'April Rain');
  await follow(person, [name, 'This dance']);
}

test('an instructor creates a dance, leaves half for later and adds it; an admin completes it', async () => {
  const instructor = await studio.visit('instructor@north.example');
  const addMusic = async () => {
    await instructor.fill({ 'Music Title #1': 'Stone Song' });
    const [chooser] = await Promise.all([instructor.page.waitForEvent('filechooser'), instructor.control('Music File #1, Choose File').click()]);
    await chooser.setFiles('README.md');
    await instructor.see('README.md');
  };
  const begin = async (name: string) => {
    await instructor.fill({ 'Name of Dance': name, Choreographer: 'Noa Lind' });
    await instructor.tap('Create dance');
    await instructor.see('2/7: Dance Music', name);
  };

  await instructor.tap('Staff');
  await follow(instructor, ['Dances', 'All Dances'], ['add', '1/7: Main Details']);
  await begin('Quicksand');
  await follow(instructor, ['back', '1/7: Main Details']);
  await begin('Quartz');
  await addMusic();
  await follow(instructor, ['Continue', '3/7: Dance Costumes'], ['back', '2/7: Dance Music'], ['back', '1/7: Main Details']);
  await begin('Quiet Storm');
  await follow(instructor, ['Add later', '3/7: Dance Costumes'], ['add', 'Add Costume']);
  await instructor.fill({ Description: 'Gray raincoat' });
  await follow(instructor, ['Add costume', 'Gray raincoat'], ['Continue', '4/7: Dance Props'], ['Continue', '5/7: Tech Form']);
  await follow(instructor, ['Add later', '6/7: Miscellaneous'], ['Add later', '7/7: Review']);
  await instructor.see('Noa Lind', 'Costumes: 1', 'Props: 0', 'Not completed yet');
  await instructor.tap('Finish');

  await instructor.tap('Dances');
  await instructor.search('qu', 'City Lights');
  await instructor.see('Quartz');
  expect(await instructor.text('Quicksand').count()).toBe(0);
  await instructor.tap('Quiet Storm');
  await instructor.see('Draft', '0 performers');
  expect(await instructor.control('Delete dance').count()).toBe(0);
  await follow(instructor, ['Edit music', 'Edit Music']);
  await addMusic();
  await follow(instructor, ['Save changes', 'Stone Song'], ['Edit tech sheet', 'Edit Tech Form']);
  await instructor.tap('Tech Sheet Is Completed?');
  await follow(instructor, ['Save changes', 'Completed'], ['Edit props', 'Edit Dance Props'], ['add', 'Add Prop']);
  await instructor.fill({ 'Prop Title': 'Umbrella', Quantity: '12' });
  await follow(instructor, ['Add prop', 'Umbrella (12)'], ['Finish', 'Props: 1'], ['Edit miscellaneous', 'Edit Misc Details']);
  await instructor.fill({ Hairstyle: 'Wet look' });
  await follow(instructor, ['Save changes', 'Wet look']);

  const admin = await studio.visit('admin@north.example');
  await openDance(admin, 'Admin', 'Quiet Storm');
  await follow(admin, ['Edit main details', 'Choreographer'], ['Dance Setup Completed'], ['Save changes', 'Active']);
  await follow(instructor, ['back', 'Active']);
});

test("staff choose a class's performers for a dance, and take them out before the dance leaves the class", async () => {
  const [name, theClass] = ['The Court of the Snow Queen and Her Seven Winter Winds', 'Company Jazz, Seniors and Apprentices'];
  const staff = await studio.visit('staff@north.example');
  await follow(staff, ['Staff'], ['Classes', 'All Classes'], [theClass, '1 dance'], [name, '10 of 11 students perform']);
  await follow(staff, ['Wren Brandt', '9 of 11 students perform'], ['Add all', 'Link all students?'], ['Add all students', '11 of 11 students perform']);
  await follow(staff, ['Finish', '1 dance'], ['back', 'All Classes'], ['back']);
  await staff.tap('Dances');
  await staff.search('seven', 'April Rain');
  await follow(staff, [name, '11 performers'], ['Performers', 'Total 11 Performers in The Court']);
  await follow(staff, ['close', '11 performers'], ['Classes', 'is added to 1 Class'], ['close'], ['back'], ['back']);

  await follow(staff, ['Classes', 'All Classes'], [theClass, '1 dance'], ['Manage dances', `Class: ${theClass}`], ['Manage dances', 'In this class (1)']);
  await follow(staff, [`Unlink ${name}`, /FIRST remove all students/], ['OK', '11 of 11 students perform']);
  await follow(staff, ['Remove all', 'Unlink all students?'], ['Remove all students', '0 of 11 students perform']);
  await follow(staff, ['Finish', /FIRST remove all students/], ['Cancel', 'In this class (1)'], [`Unlink ${name}`, 'In this class (0)']);
  // One of the class dances this with another one, and can stay.
  await follow(staff, ['City Lights', 'In this class (1)'], ['Unlink City Lights', 'In this class (0)']);
});

test('an admin lines up two performers, writes down steps, and deletes the dance', async () => {
  const office = await studio.as('admin@north.example');
  const [{ id: Studio }] = await office.all('Studios');
  const students = await office.all('Students');
  const idOf = (name: string) => students.find(student => student[fieldId('Students', 'Name')] === name).id;
  await office.create('Dances', { NameOfDance: 'Duet', Students: ['Finn\u00a0Abara', 'Hana\u00a0Abara'].map(idOf), Studio });

  const admin = await studio.visit('admin@north.example');
  /** The second one of that name stands in the line-up. */
  const openEntry = (name: string) => admin.press(admin.control(name).nth(1));
  await openDance(admin, 'Admin', 'Duet');
  await admin.see('2 performers', 'Nobody is lined up so far');
  for (const [performer, number] of Object.entries({ 'Finn Abara': '1', 'Hana Abara': '3' })) {
    await follow(admin, [performer, 'Dance Line Up Order']);
    await admin.fill({ 'Order Number': number });
    await follow(admin, ['Stage Left'], ['Create line up order', 'Not complete']);
  }
  await openEntry('Hana Abara');
  await admin.see('Dance Line Up Order');
  await admin.fill({ 'Wing #': '2' });
  await follow(admin, ['Update line up order', 'Wing 2']);
  await openEntry('Finn Abara');
  await follow(admin, ['Delete lineup', 'Not complete']);
  await expect.poll(() => admin.control('Finn Abara').count()).toBe(1);
  await follow(admin, ['Line-up complete?', /Is the Lineup/], ['Yes', /^Complete$/], ['back', 'April Rain']);
  await admin.search('due', 'April Rain');
  await follow(admin, ['Duet', /^Complete$/], ['back', 'Duet']);
  expect(await admin.field('Search').inputValue()).toBe('due');
  await follow(admin, ['Duet', /^Complete$/]);
  await openEntry('Hana Abara');
  await follow(admin, ['back', 'Not complete'], ['Choreography']);

  const notes = () => admin.text(/^(Bow|Jump)$/).allTextContents();
  for (const note of ['Bow', 'Jump']) {
    await admin.fill({ 'add Choreography Notes...': note });
    await follow(admin, ['add', note]);
  }
  for (const [note, number] of Object.entries({ Bow: '2', Jump: '1' })) {
    await follow(admin, [`Edit ${note}`, 'Edit Choreography']);
    await admin.fill({ 'Order #': number });
    await follow(admin, ['Update choreography note', 'Jump']);
  }
  await expect.poll(notes).toEqual(['Jump', 'Bow']);
  await follow(admin, ['Edit Bow', 'Edit Choreography'], ['Delete', 'Jump']);
  await expect.poll(notes).toEqual(['Jump']);

  const staff = await studio.visit('staff@north.example');
  await openDance(staff, 'Staff', 'Duet');
  await follow(staff, ['Line-up complete?', /Is the Lineup/], ['Yes', /^Complete$/], ['back', 'All Dances']);
  await follow(admin, ['back', /^Complete$/], ['Delete dance', 'This dance have 2 students and 0 classes.'], ['Delete', 'April Rain']);
  expect(await admin.text('Duet').count()).toBe(0);
});

test('an owner deletes in bulk, and an admin does not; neither sees anything of the other studio with the same name', async () => {
  const south = await studio.as('owner@south.example');
  const [{ id: Studio }] = await south.all('Studios');
  await south.create('Props', { Title: 'A Southern chair', Studio });
  await south.create('Costumes', { Description: 'A Southern dress', Studio });
  await south.create('Dances', { NameOfDance: 'A Southern wind', Studio });

  const admin = await studio.visit('admin@north.example');
  await follow(admin, ['Admin'], ['Dances', 'April Rain'], ['Delete Dances']);
  await admin.search('brass', 'April Rain');
  await studio.open(admin, 'deleteAllDances');
  await follow(admin, ['April Rain'], ['Finish', 'All Dances', 'April Rain']);

  const owner = await studio.visit('owner@north.example');
  const remove = async (name: string) => {
    expect(await owner.text(/Southern/).count()).toBe(0);
    await owner.tap(name);
    await owner.control(name).waitFor({ state: 'hidden' });
    // A tick that comes sooner is taken for a slip.
    await owner.page.waitForTimeout(500);
  };
  await follow(owner, ['Admin'], ['Dances', 'April Rain'], ['Delete Dances', '1/3: Delete Dance Props', 'Sleigh']);
  await remove('Sleigh');
  await follow(owner, ['Continue', '1/3: Delete Dance Costumes', 'Wool shawls']);
  await remove('Wool shawls');
  await follow(owner, ['Continue', '1/3: Delete Dances', 'April Rain']);
  await owner.tickAndSlip('April Rain', 'Cartwheels');
  await follow(owner, ['Finish', 'All Dances', 'Brass Band', 'Cartwheels', 'City Lights']);
  expect(await owner.text(/Southern|April Rain/).count()).toBe(0);

  const [student] = await (await studio.as('owner@north.example')).all('Students');
  await studio.open(owner, 'browseAllDances', { Students: student.id });
  await owner.see('Brass Band');
  expect(await owner.text(/Southern/).count()).toBe(0);
  await owner.search('ink', 'Brass Band');
  const box = owner.page.getByRole('checkbox', { name: 'Ink' });
  await box.click();
  await expect.poll(() => box.isChecked()).toBe(true);
  await owner.page.getByRole('button', { name: 'Ink' }).click();
  await owner.see('1 performer');
});
