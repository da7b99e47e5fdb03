import { expect, test } from 'vitest';
import { fieldId } from '../server/studio/keys.ts';
import { expectError } from '../tools/browser.ts';
import type { Person } from '../tools/person.ts';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();

const toShow = (person: Person, event: string) => person.follow(['Events', event], [event, 'On the night']);

test('an admin completes a half-made order, settles it, and opens it again', async () => {
  const admin = await studio.visit('admin@north.example');
  await admin.follow(['Admin', 'The season'], ['Events', 'The Lantern Fair'], ['The Lantern Fair', 'Event Set-up'], ['Show order', 'Add a dance']);
  const hasOrder = (...numbers: string[]) => expect.poll(() => admin.text(/^\d(\.\d)?$/).allTextContents()).toEqual(numbers);
  await hasOrder('1', '2', '3');

  const place = async (dance: string, values: { readonly [label: string]: string }, ...ticks: string[]) => {
    await admin.follow([dance, 'Add Entry']);
    await admin.fill(values);
    for (const tick of ticks) await admin.tap(tick);
    await admin.follow(['Add dance to show order', 'Add a dance']);
  };
  await admin.follow(['Curtain Call', 'Add Entry'], ['Add dance to show order', 'This field is required.'], ['close', 'Add a dance']);
  await place('Curtain Call', { 'Order Number': '2.5', 'Call Time': '5:45 PM' });
  await hasOrder('1', '2', '2.5', '3');
  await place('Midnight Express', { 'Order Number': '4' }, 'Add Intermission after this Entry?');
  await place('Sugar and Brass', { 'Order Number': '5' });
  await admin.see('Intermission');

  await admin.follow(['Call time 5:50 PM', 'Entry Details'], ['edit', 'Edit Entry'], ['Edit dance name', 'Edit Show Order Dance Name']);
  await expect.poll(() => admin.field('Dance Name').inputValue()).toBe('First Frost');
  await admin.fill({ 'Dance Name': 'First Frost, shortened' });
  await admin.follow(['Update show order', 'First Frost, shortened'], ['Save changes', 'Entry Details']);
  await admin.follow(['Remove Dance from Show Order', /remove.First Frost, shortened.from the Show Order/], ['Remove', 'Add a dance']);
  await hasOrder('1', '2', '2.5', '4', '5');

  await admin.follow(['back', 'Event Set-up']);
  await admin.control('Finish').first().click();
  await admin.see('Finish Creating Show Order?');
  // Until the server has answered, the card doesn't turn to its other question.
  const [sent, answered] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
  await admin.page.route('**/tables/**', async route => {
    if (route.request().method() === 'PUT') sent.resolve();
    await answered.promise;
    await route.continue();
  });
  await admin.control('Finish').click();
  await sent.promise;
  expect(await admin.text(/^(Finish Creating|Modify) Show Order/).allTextContents()).toEqual(['Finish Creating Show Order?']);
  answered.resolve();
  await admin.follow(['Show order', /^The order is settled/]);
  expect(await admin.text('Add a dance').count()).toBe(0);
  await admin.follow(['Call time 5:45 PM', 'Has quickchange?']);
  expect(await admin.control('Remove Dance from Show Order').count()).toBe(0);
  await admin.follow(
    ['View dance', 'Everybody in the last costume'],
    ['close', 'Has quickchange?'],
    ['close', /^The order is settled/],
    ['back', 'Event Set-up'],
  );

  await admin.control('Modify').last().click();
  await admin.follow(['Modify', 'Waits for "Show order"'], ['Show order', 'Add a dance']);
});

test('staff find the quick changes, none across the intermission, and their comments outlast another search', async () => {
  const office = await studio.as('staff@north.example');
  const entry = (await office.all('ShowOrderEntries')).find(one => one[fieldId('ShowOrderEntries', 'DanceName')] === 'Midnight Express');
  const staff = await studio.visit('staff@north.example');
  await toShow(staff, 'The Snow Queen');
  await staff.follow(['settings', 'Event Set-up'], ['Quick changes', '2. Midnight Express']);
  await office.change('ShowOrderEntries', entry.id, { IntermissionAfter: true });
  await office.change('Events', entry[fieldId('ShowOrderEntries', 'Event')], { QuickChangesSkipped: false });
  await staff.follow(['back', 'Skip']);

  const search = () => staff.follow(['Quick changes', 'Press the button below to start calculation'], ['Start', /^Execution complete/], ['Ok', 'Event Set-up']);
  const toPerformer = () => staff.follow(['Results', '5. Ember'], ['6. Paper Boats', '1 quick change'], ['Mei Castillo', 'Quick Change']);
  const toSetup = () => staff.follow(['back', '1 quick change'], ['back', '5. Ember'], ['back', 'Event Set-up']);
  await search();
  await toPerformer();
  await staff.see('Next dance', /^The Court of the Snow Queen/, 'Stage left');
  await staff.follow(['Add a comment', 'Quick Change Comments']);
  await staff.fill({ 'Quick Change Comments': 'Boots first, then the crown' });
  await staff.follow(['Save changes', 'Boots first, then the crown']);
  await toSetup();
  await search();
  await toPerformer();
  await staff.see('Boots first, then the crown');
  await staff.follow(['back', '1 quick change'], ['back', '5. Ember']);
  expect(await staff.text('2. Midnight Express').count()).toBe(0);

  await staff.follow(['back', 'Event Set-up'], ['Skip', 'Skip Quick Changes identification?'], ['Yes, Skip', 'Event Set-up']);
  await staff.follow(['Quickchanges', /yet to be identified/]);
  const participants = await office.all('DanceRosterParticipants');
  expect(participants.filter(one => one[fieldId('DanceRosterParticipants', 'HasQuickChange')])).toEqual([]);
  expect(participants.map(one => one[fieldId('DanceRosterParticipants', 'QuickChangeComments')])).toContain('Boots first, then the crown');
});

test('on show night a volunteer reads and writes, in the basement too; a parent only reads, and nothing of another studio', async () => {
  const south = await studio.as('owner@south.example');
  const [entry] = await south.all('ShowOrderEntries');
  await south.change('ShowOrderEntries', entry.id, { DanceName: 'Southern Wind' });
  const office = await studio.as('admin@north.example');
  const show = (await office.all('Events')).find(one => one[fieldId('Events', 'NameOfEvent')] === 'The Snow Queen');
  // Of a dance that has left the order since.
  await office.create('NoteEntries', { Note1: 'The trapdoor squeaks', DanceNote: true, Event: show.id });

  const volunteer = await studio.visit('volunteer@north.example');
  await toShow(volunteer, 'The Snow Queen');
  await volunteer.follow(['Props', 'Snow sacks (7)'], ['Snow sacks (7)', 'Additional Details']);
  await expect.poll(() => volunteer.field('Additional Details').inputValue()).toMatch(/^One for each wind/);
  await volunteer.fill({ 'Additional Details': 'Two are torn' });
  await volunteer.follow(['Update props', 'Two are torn']);
  await volunteer.follow(['back', 'On the night'], ['Notes', 'The trapdoor squeaks'], ['2. Midnight Express', 'Dance Notes']);
  await volunteer.fill({ 'add note..': 'The curtain sticks' });
  await volunteer.follow(['Add note', 'The curtain sticks'], ['back', 'The curtain sticks']);

  await volunteer.follow(['back', 'On the night'], ['Show order', '2. Midnight Express']);
  expectError(/ERR_INTERNET_DISCONNECTED|Failed to fetch/);
  await volunteer.page.context().setOffline(true);
  await volunteer.follow(['2. Midnight Express', 'Has quickchange?'], ['edit', 'Show Order Edit']);
  await volunteer.fill({ Notes: 'Slower tonight' });
  await volunteer.follow(['Update show order', 'Slower tonight']);
  await volunteer.page.context().setOffline(false);
  const desk = await studio.as('parent@north.example');
  const notes = async () => (await desk.all('ShowOrderEntries')).map(one => one[fieldId('ShowOrderEntries', 'Notes')]);
  await expect.poll(notes).toContain('Slower tonight');

  await office.change('Events', show.id, { ProgramPDFURL: 'logo.png' });
  const parent = await studio.visit('parent@north.example');
  await toShow(parent, 'The Snow Queen');
  expect(await parent.control('Notes').or(parent.control('Quickchanges')).count()).toBe(0);
  await parent.follow(['Show order', '1. Snowfall']);
  expect(
    await parent
      .control('1. Snowfall')
      .or(parent.text(/Southern/))
      .count(),
  ).toBe(0);
  const [program] = await Promise.all([parent.page.waitForEvent('popup'), parent.tap('Open the program')]);
  await program.waitForURL(/\/uploads\/logo.png$/);
  const [own] = await desk.all('ShowOrderEntries');
  await expect(desk.change('ShowOrderEntries', own.id, { Notes: 'Mia first' })).rejects.toThrow('Only staff and the crew of shows');
});
