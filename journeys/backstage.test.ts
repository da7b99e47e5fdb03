import { expect, test } from 'vitest';
import { type FieldKey, fieldId } from '../server/studio/keys.ts';
import { expectError } from '../tools/browser.ts';
import { boxAtRest, type Person } from '../tools/person.ts';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();
const of = (field: FieldKey<'EventPerformers'>) => fieldId('EventPerformers', field) as string;

/** An event's performers, as the server has them. */
async function performersOf(name: string) {
  const office = await studio.as('admin@north.example');
  const event = (await office.all('Events')).find(one => one[fieldId('Events', 'NameOfEvent')] === name);
  const read = async () => (await office.all('EventPerformers')).filter(one => one[of('Event')] === event.id);
  return { office, event, read };
}

test('a class gets a room, then whoever is left, and all keep theirs when the step is opened again', async () => {
  const { office, event, read } = await performersOf('The Lantern Fair');
  const lesson = (await office.all('Classes')).find(one => one[fieldId('Classes', 'NameOfClassGroup')] === 'Ballet III');
  await office.change('Events', event.id, { Classes: [lesson.id] });
  const all = await read();
  const put = (performers: readonly any[], AssignedLocation: number | null) =>
    Promise.all(performers.map(({ id }) => office.change('EventPerformers', id, { AssignedLocation, LocationAssigned: AssignedLocation !== null })));
  await put(all, null);

  const admin = await studio.visit('admin@north.example');
  const finish = async () => {
    await admin.control('Finish').nth(1).click();
    await admin.see('Finish Assignments?');
  };
  await admin.follow(['Admin', 'The season'], ['Events', 'The Lantern Fair'], ['The Lantern Fair', 'Event Set-up']);
  await admin.follow(['Backstage', 'Locations'], ['Green Room', 'Assigned Performers (0)'], ['Assign performers', `Without a location: ${all.length}`]);
  await admin.follow(
    ['Ballet III', 'Performers in this location: 0'],
    ['Arlo van den Heuvel-Abernathy', 'Performers in this location: 1'],
    ['back', `Without a location: ${all.length - 1}`],
  );
  await admin.follow(['Assign all', /class "Ballet III" to the location "Green Room"/], ['Assign', 'With a location']);
  // Whoever is left is in none of the event's classes.
  const [alone, ...others] = (await read()).filter(one => !one[of('LocationAssigned')]);
  await put(others, (await office.all('BackstageLocations'))[0].id);
  const name = `${alone[of('FirstName')]} ${alone[of('LastName')]}`;
  await admin.follow(['back', /^Assigned Performers \([1-9]/], ['back', 'Locations'], ['back', 'Event Set-up']);
  await finish();
  await admin.see(RegExp(`^Only\\s${all.length - 1}\\s/\\s${all.length}\\sPerformers`));
  expect(await admin.control('Finish').count()).toBe(0);

  await admin.follow(
    ['Back', 'Event Set-up'],
    ['Backstage', 'Locations'],
    ['Green Room', /^Assigned Performers/],
    ['Assign performers', 'Without a location: 1'],
  );
  await admin.follow([name, 'Not assigned to any Backstage Location'], ['Dressing Room 2', /^1 Performer\sassigned$/]);
  await admin.control('Back').first().click();
  await admin.see('Everybody has a location.');
  for (const screen of ['Location Assignments', 'Locations', 'Event Set-up']) await admin.follow(['back', screen]);
  await finish();
  await admin.follow(['Finish', 'Event Set-up'], ['Backstage', 'Locations'], ['Green Room', 'Assignments by Location']);
  const settled = (await read()).map(one => one[of('AssignedLocation')]);
  expect(settled).not.toContain(null);

  await admin.follow(['back', 'Locations'], ['back', 'Event Set-up']);
  await admin.control('Modify').last().click();
  await admin.follow(['Modify', 'Event Set-up'], ['Backstage', 'Locations'], ['Green Room', 'Location Assignments']);
  expect((await read()).map(one => one[of('AssignedLocation')])).toEqual(settled);
});

/** From home to the children of a room. */
async function toRoom(person: Person, room: string) {
  await person.follow(['Events', 'The Snow Queen'], ['The Snow Queen', 'On the night'], ['Check-in', room], [room, 'Not here yet']);
}

/** What has just come under the finger takes no second touch of the same tap. */
const onPurpose = (person: Person) => person.page.waitForTimeout(1000);

test('two volunteers look after a room: both know who is there, in the basement too, and whom to call', async () => {
  const { office, read } = await performersOf('The Snow Queen');
  const present = async () => (await read()).filter(one => one[of('CheckedIn')]).length;
  const south = await studio.as('owner@south.example');
  const [{ id: Venue }] = await south.all('Venues');
  await south.create('BackstageLocations', { BackstageLocation: 'Southern Room', Venue });
  const volunteer = await studio.visit('volunteer@north.example');
  const second = await studio.visit('staff@north.example');
  await toRoom(volunteer, 'Green Room');
  await toRoom(second, 'Green Room');
  const checkIn = volunteer.control('Check in');
  expect(await volunteer.text(/Southern/).count()).toBe(0);
  await checkIn.first().click();
  await volunteer.see(/^In\s/);
  await second.see(/^In\s/);
  expect(await second.control('Check out').count()).toBe(1);

  await onPurpose(volunteer);
  await volunteer.control('Check out').click();
  await volunteer.see(/^Out\s/);
  const takeBack = volunteer.page.getByRole('button', { name: /^Take back/ });
  await takeBack.click();
  await volunteer.control('Check out').waitFor();
  await onPurpose(volunteer);
  await takeBack.click();
  await volunteer.control('Check out').waitFor({ state: 'detached' });
  await expect.poll(present).toBe(0);

  await volunteer.control('Dev Jensen').click();
  await volunteer.see('Guardian', /^\(\d{3}\) \d{3}-\d{4}$/);
  await volunteer.follow(["Student's users", /^All User assigned/], ['back', 'Guardian'], ['back', 'Not here yet']);

  expectError(/ERR_INTERNET_DISCONNECTED|Failed to fetch/);
  await volunteer.page.context().setOffline(true);
  // The first one was a mistake there, and really comes to the other one.
  await checkIn.first().click();
  await takeBack.click();
  await takeBack.waitFor({ state: 'detached' });
  await second.control('Check out').waitFor({ state: 'detached' });
  await second.control('Check in').first().click();
  await expect.poll(present).toBe(1);
  await checkIn.nth(1).click();
  await volunteer.see(/^In\s/);
  expect(await present()).toBe(1);
  // How many are in another room isn't known there.
  await volunteer.follow(['Dressing Room 1', 'The list could not be loaded.']);
  expect(await volunteer.text(/performers$/).count()).toBe(0);
  await volunteer.follow(['Green Room', /^In\s/]);
  // By the time the check-in arrives, all others have been sent home upstairs.
  const sentHome = { CheckedOut: true, CheckoutTime: new Date().toISOString() };
  const others = (await read()).filter(one => !one[of('CheckedIn')]);
  await Promise.all(others.map(({ id }) => office.change('EventPerformers', id, sentHome)));
  const takenBack = volunteer.page.waitForResponse(
    reply =>
      reply
        .request()
        .postData()
        ?.includes(`"${of('CheckinTime')}":null`) ?? false,
  );
  await volunteer.page.context().setOffline(false);
  await takenBack;
  await expect.poll(present).toBe(2);
  expect((await read()).filter(one => !one[of('CheckedOut')]).length).toBe(1);

  await volunteer.follow(['Everybody', 'Event Check-In List']);
  await volunteer.fill({ 'Search performers': 'dvořák' });
  const found = volunteer.text(/\sDvořák$/);
  const name = (await found.first().innerText()).replace(/\s/, ' ');
  await volunteer.fill({ 'Search performers': name });
  await expect.poll(() => found.count()).toBe(1);
});

test('children stand by their names, and a second touch on the same spot changes nothing', async () => {
  const { office, read } = await performersOf('The Snow Queen');
  const room = (await office.all('BackstageLocations')).find(one => one[fieldId('BackstageLocations', 'BackstageLocation')] === 'Dressing Room 1');
  const ofRoom = async () => (await read()).filter(one => one[of('AssignedLocation')] === room.id);
  const byName = (await ofRoom())
    .map(one => [one[of('LastName')], one[of('FirstName')]] as const)
    .sort(([last, first], [other, second]) => last.localeCompare(other) || first.localeCompare(second))
    .map(([last, first]) => `${first} ${last}`);

  // Somebody else's check-out crossed with a step that was taken back.
  const { id } = (await ofRoom())[0];
  for (const values of [{ CheckoutTime: null }, { CheckedOut: true }]) await office.change('EventPerformers', id, values);
  const volunteer = await studio.visit('volunteer@north.example');
  await toRoom(volunteer, 'Dressing Room 1');
  const names = volunteer.text(RegExp(`^(${byName.join('|')})$`));
  // The last ones are drawn once they are scrolled to.
  expect((await names.allTextContents()).slice(0, 10)).toEqual(byName.slice(0, 10));

  const placeOf = async (name: number) => (await names.nth(name).boundingBox())!.y;
  const look = async () => {
    const [first] = await ofRoom();
    return { height: (await placeOf(1)) - (await placeOf(0)), isIn: Boolean(first[of('CheckedIn')]), isOut: Boolean(first[of('CheckedOut')]) };
  };
  const { height } = await look();
  for (const [control, isIn, isOut] of [
    ['Check in', true, false],
    ['Check out', true, true],
    ['Check in', true, false],
    ['Take back', true, true],
    ['Take back', true, false],
    ['Take back', false, false],
  ] as const) {
    const box = await boxAtRest(volunteer.page.getByRole('button', { name: control }).first());
    const touch = () => volunteer.page.mouse.click(box.x + box.width / 2, box.y + box.height / 2);
    await touch();
    await expect.poll(look).toEqual({ height, isIn, isOut });
    await touch();
    await onPurpose(volunteer);
    expect(await look()).toEqual({ height, isIn, isOut });
  }
});

test('a parent reads who has gone home, finds no check-in, and the server refuses theirs', async () => {
  const { office, read } = await performersOf('The Snow Queen');
  // In another show at this theater the whole class waits where only some of its children do in this one.
  const [{ [of('AssignedLocation')]: AssignedLocation }] = await read();
  const lesson = (await office.all('Classes')).find(one => one[fieldId('Classes', 'NameOfClassGroup')] === 'Ballet III');
  await office.change('Classes', lesson.id, { AssignedLocation });
  await Promise.all((await read()).map(({ id }) => office.change('EventPerformers', id, { CheckedIn: true, CheckedOut: true })));
  const parent = await studio.visit('parent@north.example');
  await parent.follow(['Events', 'The Snow Queen'], ['The Snow Queen', 'The show']);
  expect(await parent.control('Check-in').count()).toBe(0);
  await parent.follow(['Classes', 'Ballet III'], ['Ballet III', 'Checked out']);
  expect(await parent.text(/^Checked in$|^Backstage location$/).count()).toBe(0);
  await Promise.all((await read()).map(({ id }) => office.change('EventPerformers', id, { AssignedLocation })));
  await parent.follow(['back', 'Ballet III'], ['Ballet III', 'Backstage location']);
  const [{ id }] = (await read()) as [{ id: number }];
  const desk = await studio.as('parent@north.example');
  await expect(desk.change('EventPerformers', id, { CheckedIn: false })).rejects.toThrow('Only staff and the crew of shows');
  await expect(desk.change('EventPerformers', id, { LocationAssigned: false })).rejects.toThrow('Only staff can do this');
});
