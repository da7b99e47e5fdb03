import { expect, test } from 'vitest';
import { fieldId, fieldsOf } from '../server/studio/keys.ts';
import { expectError } from '../tools/browser.ts';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();

test('an event from its creation, with a new venue on the way, to its set-up; the calendar follows it', async () => {
  const admin = await studio.visit('admin@north.example');
  await admin.tap('Admin');
  await admin.tap('Events');
  await admin.see('Company Events', 'Spring Showcase');
  // The other studio of this name has a show of this name.
  expect(await admin.text('The Snow Queen').count()).toBe(1);
  await admin.tap('add');
  await admin.fill({ 'Name of Event': 'Summer Gala', 'Start Date & Time': '2031-06-07T18:00', 'End date & time': '2031-06-07T08:00', 'Call Time': '5 PM' });
  await admin.tap('Continue');
  await admin.see('The event has to end after it starts.');
  await admin.fill({ 'End date & time': '2031-06-07T20:00' });
  await admin.tap('Continue');

  await admin.see('2/2: Event Location', 'Summer Gala', 'Not Available');
  await admin.tap('add');
  await admin.fill({ Name: 'Civic Hall', 'Location Address': '1 Main Street' });
  await admin.tap('Create new venue');
  await admin.see('2/2: Event Location');
  await admin.choose('Choose venue...', 'Civic Hall');
  await admin.see('1 Main Street');
  expect((await admin.field('Choose venue...').locator('option').allTextContents()).sort()).toEqual([
    'Choose venue...',
    'Civic Hall',
    'Lakeside Theater',
    'Orchard Hall',
  ]);
  await admin.tap('Continue');
  await admin.fill({ 'Rehearsal Day & Start Time': '2031-06-06T17:00', 'Picture Day': '2031-05-30' });
  await admin.tap('Finish');

  await admin.see('Event Set-up', 'Summer Gala', 'Initial Setup');
  await admin.tap('Dates');
  await admin.see('May 30, 2031', /Jun 6, 2031/);
  await admin.tap('back');
  await admin.tap('Edit');
  await admin.fill({ 'Name of Event': 'Midsummer Gala', 'Start Date & Time': '2031-06-08T19:00', 'End date & time': '2031-06-08T21:00' });
  await admin.tap('Save changes');
  await admin.see('Event Set-up', 'Midsummer Gala');
  const office = await studio.as('admin@north.example');
  const newest = async () => (await office.all('CalendarItems')).at(-1);
  const entry = { NameTitle: 'Midsummer Gala', StartDateTime: '2031-06-09T00:00:00.000Z', EndDateTime: '2031-06-09T02:00:00.000Z', CreatedFromEvent: true };
  expect(await newest()).toMatchObject(fieldsOf('CalendarItems', entry));

  // Somebody changes it in the calendar alone.
  const { id } = await newest();
  await office.change('CalendarItems', id, { NameTitle: 'Gala', StartDateTime: '2031-06-01T00:00:00.000Z', EndDateTime: '2031-06-01T02:00:00.000Z' });
  await admin.follow(['Edit', 'Edit Event'], ['Save changes', 'Event Set-up']);
  expect(await newest()).toMatchObject(fieldsOf('CalendarItems', entry));
});

test('a deleted event is in no list any more; one whose deletion did not get through still is', async () => {
  const admin = await studio.visit('admin@north.example');
  const toEvents = async () => {
    await admin.follow(['Admin', 'The season'], ['Events', 'Company Events']);
    await admin.see('The Snow Queen');
  };
  await toEvents();
  await admin.tap('Spring Showcase');
  await admin.tap('Edit');
  await admin.tap('Delete event');
  await admin.see('Delete Event?', /"Spring Showcase"/);
  expect(await admin.control('Delete event').count()).toBe(0);
  await admin.fill({ 'Type delete': 'Delete' });

  expectError(/ERR_FAILED/);
  await admin.page.route('**/custom_actions/**', route => route.abort());
  await admin.tap('Delete event');
  await admin.see('Action Cannot Be Completed');
  const office = await studio.as('admin@north.example');
  const events = async () => JSON.stringify(await office.all('Events'));
  expect(await events()).toContain('Spring Showcase');
  const volunteer = await studio.visit('volunteer@north.example');
  await volunteer.follow(['Events', 'Spring Showcase'], ['Spring Showcase', 'On the night'], ['Check-in', 'Check In / Out']);

  await admin.page.unroute('**/custom_actions/**');
  await admin.tap('Delete event');
  await admin.see('The event is being deleted');
  await admin.tap('OK');
  await admin.see('The season');
  await admin.tap('Events');
  await admin.see('Company Events', 'The Snow Queen');
  expect(await admin.text('Spring Showcase').count()).toBe(0);
  expect(await events()).not.toContain('Spring Showcase');
  await volunteer.follow(['Everybody', 'This no longer exists.']);
});

test('from HQ Home to the next event: staff go on to its set-up, a volunteer finds none', async () => {
  const [staff, volunteer] = await Promise.all(['staff@north.example', 'volunteer@north.example'].map(email => studio.visit(email)));
  for (const person of [staff!, volunteer!]) {
    await person.tap('The Snow Queen');
    await person.see('Lakeside Theater', 'Announcements');
  }
  expect(await volunteer!.control('settings').count()).toBe(0);
  await staff!.tap('settings');
  await staff!.see('Event Set-up');
  await staff!.tap('back');
  await staff!.see(/^Hello/);
});

test('a parent finds who is in the next event and who works on it, and the video of the last one', async () => {
  const parent = await studio.visit('parent@north.example');
  await parent.follow(['The Snow Queen', 'Call time'], ['Classes', 'Event Classes'], ['Ballet III', 'Wren Brandt']);
  await parent.follow(['back', 'Event Classes'], ['back', 'Call time'], ['Staff', 'Instructions'], ['Staff & Assistants', 'Stage manager']);
  await parent.follow(['back', 'Instructions'], ['back', 'Call time'], ['back', /^Hello/], ['Event videos', 'https://videos.example/autumn-matinee']);
});

test('who left HQ Home open on the first of two nights finds the second show there on the next day', async () => {
  const office = await studio.as('admin@north.example');
  const [{ id: Studio }] = await office.all('Studios');
  const inHours = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();
  await office.create('Events', { NameOfEvent: 'Mistyped Night', StartDateTime: inHours(-9), EndDateTime: '2206-12-24T20:00:00.000Z', Studio });
  await office.create('Events', { NameOfEvent: 'First Night', StartDateTime: inHours(1), EndDateTime: inHours(3), Studio });
  await office.create('Events', { NameOfEvent: 'Second Night', StartDateTime: inHours(25), EndDateTime: inHours(27), Studio });
  const volunteer = await studio.visit('volunteer@north.example');
  await volunteer.see('First Night');
  await volunteer.page.clock.install();
  await volunteer.page.reload();
  await volunteer.see('First Night');
  await volunteer.page.clock.fastForward('20:00:00');
  await volunteer.see('Second Night');
});

test('a location that was left open follows the show to its new venue, and whoever saves it moves nothing back', async () => {
  const office = await studio.as('admin@north.example');
  const [show] = (await office.all('Events')).filter(event => event[fieldId('Events', 'NameOfEvent')] === 'The Snow Queen');
  const [hall] = (await office.all('Venues')).filter(venue => venue[fieldId('Venues', 'Name')] === 'Orchard Hall');
  const staff = await studio.visit('staff@north.example');
  await staff.see(/^Hello/);
  await studio.open(staff, 'editEventLocation', { Events: show.id });
  await staff.see(/Harbor Street/);
  await office.change('Events', show.id, { Venue: hall.id, VenueName: 'Orchard Hall', VenueAddress: hall[fieldId('Venues', 'LocationAddress')] });
  await staff.see(/Orchard Road/);
  // Without a connection it can't follow the next move, and has nothing to send later.
  expectError(/ERR_INTERNET_DISCONNECTED|Failed to fetch/);
  await staff.page.context().setOffline(true);
  const writes: string[] = [];
  staff.page.on('request', request => request.method() === 'PUT' && writes.push(request.url()));
  await staff.follow(['Save changes', 'Event Set-up']);
  expect(writes).toEqual([]);
});
