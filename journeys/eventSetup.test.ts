import { expect, test } from 'vitest';
import { fieldId, type Values } from '../server/studio/keys.ts';
import { expectError } from '../tools/browser.ts';
import type { Person } from '../tools/person.ts';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();

async function addEvent(NameOfEvent: string) {
  const office = await studio.as('admin@north.example');
  const [{ id: Studio }] = await office.all('Studios');
  const soon = new Date(Date.now() + 3_600_000).toISOString();
  const values: Values<'Events'> = { NameOfEvent, Studio, StartDateTime: soon, EndDateTime: soon, SetupPhase: 'Initial Setup', SetupPhaseNumber: 1 };
  return (await office.create('Events', values)).id as number;
}

async function toSetup(admin: Person, event: string) {
  await admin.see('The season');
  await admin.tap('Events');
  await admin.tap(event);
  await admin.see('Event Set-up');
}
/** Ends the step that is open: from its button in the hub through its card. */
async function finish(admin: Person, question: string, ...buttons: string[]) {
  await admin.tap('Finish');
  await admin.see(question);
  for (const button of buttons) await admin.tap(button);
  await admin.see('Event Set-up');
}
async function prepareRoster(admin: Person) {
  await admin.tap('Prepare');
  await admin.see('Preparing Dance Roster');
  await admin.tap('Ok');
  await admin.see('Event Set-up');
}

/** The performers of an event: for each student the room. */
async function rooms(event: number) {
  const [of, student, room] = (['Event', 'Student', 'AssignedLocation'] as const).map(field => fieldId('EventPerformers', field)) as [string, string, string];
  const records = (await (await studio.as('admin@north.example')).all('EventPerformers')).filter(record => record[of] === event);
  const found = new Map(records.map(record => [record[student], record[room]]));
  expect(found.size).toBe(records.length);
  return found;
}

/** How many stand on an event's roster of a dance. */
async function onRoster(name: string, event: number) {
  const office = await studio.as('admin@north.example');
  const dance = (await office.all('Dances')).find(one => one[fieldId('Dances', 'NameOfDance')] === name);
  const isOfBoth = (one: any) => one[fieldId('DanceRosterParticipants', 'Dance')] === dance.id && one[fieldId('DanceRosterParticipants', 'Event')] === event;
  return (await office.all('DanceRosterParticipants')).filter(isOfBoth).length;
}

test('a new event gets its classes, performers, dances and roster, step by step', async () => {
  const event = await addEvent('Recital');
  const south = await studio.as('owner@south.example');
  const [{ id: Studio }] = await south.all('Studios');
  await south.create('Classes', { NameOfClassGroup: 'Acro of the South', Studio });
  await south.create('Dances', { NameOfDance: 'Southern Wind', Studio });
  await south.create('Students', { FirstName: 'Abby', LastName: 'Aa-South', Studio });

  const admin = await studio.visit('admin@north.example');
  const seeOnly = async (...texts: string[]) => {
    await admin.see(...texts);
    expect(await admin.text(/South/).count()).toBe(0);
  };
  await admin.tap('Admin');
  await toSetup(admin, 'Recital');
  await admin.see('Waits for "Classes"', 'Waits for "Initial Setup"');
  await admin.tap('Classes');
  await seeOnly('No classes take part so far', 'Acro Level 2');
  await admin.tap('Acro Level 2');
  await admin.see('1 Class added');
  await admin.tap('Ballet III');
  await admin.see('2 Classes added');
  await admin.tap('back');
  await finish(admin, 'Finish Adding Classes?', 'Finish and Add', 'Ok');

  await admin.tap('By class');
  await admin.see('In this event');
  await admin.tap('Acro Level 2');
  await admin.see('Students: 18', '18 Performers');
  await admin.tap('Finn Abara');
  await admin.see('17 Performers');
  // Whoever is taken out while the others are still being added stays out.
  await admin.page.route('**/custom_actions/**', async route => {
    await admin.control('Wren Brandt').and(admin.page.locator('[aria-checked=false]')).waitFor();
    await admin.page.waitForTimeout(1000);
    await route.continue();
  });
  await admin.control('Add all').click();
  await admin.control('Wren Brandt').click();
  await admin.see('Adding Students to the Event');
  await admin.page.unroute('**/custom_actions/**');
  await admin.tap('Ok');
  await admin.see('17 Performers');
  await admin.tap('Wren Brandt');
  await admin.see('18 Performers');
  await admin.tap('back');
  await admin.tap('back');
  await admin.tap('Performers');
  await seeOnly('Finn Abara');
  const finn = (checked: boolean) => admin.page.getByRole('checkbox', { name: 'Finn Abara', checked });
  await finn(true).click();
  await finn(false).waitFor();
  await admin.tap('back');
  await finish(admin, 'Finish Adding Students?', 'Finish', 'Ok');
  expect((await rooms(event)).size).toBe(26);

  await admin.tap('Dances');
  await seeOnly('All dances', 'Snowfall');
  await admin.tap('Snowfall');
  await admin.see('1 dance added');
  await admin.tap('back');
  await finish(admin, 'Finish Adding Dances?', 'Finish');

  await admin.tap('Dance roster');
  await admin.see('9 participants');
  await admin.tap('Snowfall');
  await admin.tap('Wren Brandt');
  await admin.see('Remove Participant from the Dance?', /Performer:\sWren\sBrandt/);
  await admin.tap('Remove');
  await admin.see('8 participants');
  await admin.tap('Acro Level 2');
  await admin.see('9 Performers');
  await admin.tap('Add to dance roster');
  await admin.see('They are on the dance roster now.');
  await admin.tap('Ok');
  await admin.see('9 participants', 'Wren Brandt');
  await admin.tap('back');
  await admin.tap('back');
  await finish(admin, 'Finish Creating Dance Roster?', 'Finish');
  await finish(admin, 'Finish Initial Setup?', 'Continue');
  await admin.see('Add Details');
});

test('whoever leaves a dance is marked on its roster until somebody removes them', async () => {
  const admin = await studio.visit('admin@north.example');
  await admin.tap('Admin');
  await admin.tap('Classes');
  await admin.tap('Acro Level 2');
  await admin.tap('Snowfall');
  await admin.see('10 of 18 students perform');
  await admin.tap('Wren Brandt');
  await admin.see('9 of 18 students perform');
  for (const _ of ['class', 'classes', 'home']) await admin.tap('back');
  await toSetup(admin, 'The Snow Queen');
  await admin.tap('Dance roster');
  await admin.tap('Snowfall');
  await admin.see('12 participants');
  const marked = admin.control('Not in this dance');
  await expect.poll(() => marked.count()).toBe(3);
  await admin.tap('Wren Brandt');
  await admin.see('There is an issue with this Participant!', /Wren\sBrandt.*The Snow Queen.*Snowfall/);
  await admin.tap('Remove From Roster');
  await admin.see('11 participants');

  // Of the others one has left all dances, and the card has none to list.
  const advice = [];
  for (const n of [0, 1]) {
    await marked.nth(n).click();
    await admin.see('What would you like to do?');
    advice.push(await admin.text(/^You can exit Set Up/).count());
    await admin.tap('Back');
  }
  expect(advice.sort()).toEqual([0, 1]);
});

test('classes that are opened again open the later steps, and performers keep their rooms', async () => {
  const office = await studio.as('admin@north.example');
  const [show] = (await office.all('Events')).filter(event => event[fieldId('Events', 'NameOfEvent')] === 'The Snow Queen');
  const before = await rooms(show.id);
  const admin = await studio.visit('admin@north.example');
  await admin.tap('Admin');
  await toSetup(admin, 'The Snow Queen');
  await admin.see('Setup Completed');
  // The answer comes just where the question was asked, and nobody has read it at the second touch.
  await admin.touchTwice('Modify');
  await admin.see('Modify Classes?');
  await admin.tap('Modify');
  await admin.see('Initial Setup', 'Waits for "Classes"', 'Waits for "Dance roster"');

  await finish(admin, 'Finish Adding Classes?', 'Finish and Add', 'Ok');
  const [dance] = (await office.all('Dances')).filter(one => one[fieldId('Dances', 'NameOfDance')] === 'Snowfall');
  const name = { FirstName: 'Nia', LastName: 'New' };
  const nia = await office.create('Students', { ...name, Studio: show[fieldId('Events', 'Studio')], Dances: [dance.id], Events: [show.id] });
  const dancesOfNia = async () =>
    (await office.all('DanceRosterParticipants')).filter(one => one[fieldId('DanceRosterParticipants', 'Student')] === nia.id).length;
  await finish(admin, 'Finish Adding Students?', 'Finish', 'Ok');
  expect(await dancesOfNia()).toBe(1);
  const after = await rooms(show.id);
  expect(after.size).toBeGreaterThan(before.size);
  for (const [student, room] of before) if (after.has(student)) expect(after.get(student)).toBe(room);

  await admin.tap('Dances');
  await admin.tap('Ember');
  await admin.see('7 dances added');
  await admin.tap('back');
  await finish(admin, 'Finish Adding Dances?', 'Finish');
  await admin.follow(['Dance roster', '7 dances added'], ['Snowfall', 'Participants'], ['Nia New', 'Remove Participant from the Dance?']);
  await admin.follow(['Remove', 'Participants'], ['back', 'Dance Roster'], ['back', 'Event Set-up']);
  await admin.control('Modify').last().click();
  await admin.follow(['Modify', 'Waits for "Dances"']);
  await finish(admin, 'Finish Adding Dances?', 'Finish');
  expect(await dancesOfNia()).toBe(0);
  expect(await onRoster('Ember', show.id)).toBeGreaterThan(0);
  await prepareRoster(admin);
  expect(await onRoster('Ember', show.id)).toBe(0);
});

test('a step whose work fails stays open, says why, and leaves a job that reads "Failed"', async () => {
  const event = await addEvent('Matinee');
  expectError(/404/);
  const admin = await studio.visit('admin@north.example');
  await admin.tap('Admin');
  await toSetup(admin, 'Matinee');
  // As if somebody had deleted the event in that moment.
  await admin.page.route('**/custom_actions/**', route =>
    route.continue({
      postData: route
        .request()
        .postData()!
        .replace(/"own-event":"[^"]*"/, '"own-event":"9,999"'),
    }),
  );
  await admin.tap('Finish');
  await admin.tap('Finish and Add');
  await admin.see('This no longer exists.', 'Finish Adding Classes?');
  await admin.tap('Back');
  await admin.see('Waits for "Classes"');
  const office = await studio.as('admin@north.example');
  const [job] = (await office.all('Jobs')).filter(one => one[fieldId('Jobs', 'Event')] === event);
  expect([job[fieldId('Jobs', 'Status')], job[fieldId('Jobs', 'Count')]]).toEqual(['Failed', 0]);
});

test('two people set up one show: each sees what the other does, and finishes nothing that has changed meanwhile', async () => {
  const office = await studio.as('admin@north.example');
  const [fair] = (await office.all('Events')).filter(event => event[fieldId('Events', 'NameOfEvent')] === 'The Lantern Fair');
  const order = (await office.all('ShowOrderEntries')).filter(entry => entry[fieldId('ShowOrderEntries', 'Event')] === fair.id);
  for (const { id } of order) await office.change('ShowOrderEntries', id, { Event: null });
  const people = await Promise.all(['admin', 'owner'].map(role => studio.visit(`${role}@north.example`)));
  for (const person of people) {
    await person.tap('Admin');
    await toSetup(person, 'The Lantern Fair');
    await person.follow(['Show order', 'No dances in the show order so far']);
  }
  const [ann, ben] = people as [Person, Person];
  await ann.follow(['Curtain Call', 'Add Entry']);
  await ann.fill({ 'Order Number': '4' });
  await ann.follow(['Add dance to show order', 'Add a dance'], ['back', 'Event Set-up']);
  const placed = ben.page.getByRole('button', { name: /^Curtain Call\s*In the order/ });
  await placed.waitFor();
  await ben.text('No dances in the show order so far').waitFor({ state: 'detached' });

  await ben.follow(['back', 'Event Set-up']);
  await ann.control('Modify').first().click();
  await ann.follow(['Modify', 'Waits for "Classes"']);
  await ben.see('Waits for "Classes"');
  await ben.follow(['Finish', 'Finish Adding Classes?']);
  await finish(ann, 'Finish Adding Classes?', 'Finish and Add', 'Ok');
  await ben.see('The set-up has changed');
  expect(await ben.control('Finish and Add').count()).toBe(0);
  await ben.follow(['Back to the set-up', 'Waits for "Performers"']);
});

test('a volunteer finds the music of the show order by its title, but no set-up', async () => {
  const volunteer = await studio.visit('volunteer@north.example');
  await volunteer.tap('Events');
  await volunteer.tap('The Snow Queen');
  await volunteer.see('Call time');
  expect(await volunteer.control('settings').count()).toBe(0);
  await volunteer.tap('Music');
  await volunteer.see('1. Snowfall');
  await volunteer.fill({ 'Filter by Music Title': 'strut' });
  await volunteer.text('1. Snowfall').waitFor({ state: 'detached' });
  await volunteer.tap('2. Midnight Express');
  await volunteer.see('We do not own the rights to this music.');
  await volunteer.tap('play');
  const playing = () => volunteer.page.evaluate(() => navigator.mediaSession.playbackState);
  await expect.poll(playing).toBe('playing');
  await volunteer.tap('close');
  await volunteer.see('4. Sugar and Brass');
  expect(await playing()).toBe('playing');
});
