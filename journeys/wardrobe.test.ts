import { globSync } from 'node:fs';
import { expect, test } from 'vitest';
import { fieldsOf } from '../server/studio/keys.ts';
import { expectError } from '../tools/browser.ts';
import type { Person } from '../tools/person.ts';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();

const pick = async ({ page }: Person, open: () => Promise<void>, file: string) => {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), open()]);
  await chooser.setFiles(file);
};
/** Where a tap on a link leads, in a window of its own. */
async function addressOf({ page }: Person, tap: Promise<void>) {
  await page.context().route(/\.example\//, route => route.fulfill({ body: 'There' }));
  const [opened] = await Promise.all([page.waitForEvent('popup'), tap]);
  await opened.waitForURL(/\.example\//);
  return opened.url();
}

test('an admin keeps the closet, and staff look into it', async () => {
  const admin = await studio.visit('admin@north.example');
  await admin.follow(['Admin', 'The wardrobe'], ['Add costume', 'Admin Create Costume']);
  await admin.fill({ Description: 'Fox tails', 'Number of Costumes': '8' });
  await admin.follow(['Create costume', 'The wardrobe'], ['Costumes', 'All Costumes'], ['Edit Fox tails', 'Update Costume']);
  await admin.fill({ Shoes: 'Soft boots' });
  await admin.follow(['Update costume', 'All Costumes'], ['back', 'The wardrobe'], ['Add prop', 'Admin Create Prop']);

  await admin.fill({ Title: 'Paper moon', Quantity: '1', Comment: 'Hangs from the second bar.' });
  await admin.follow(['Create prop', 'This field is required.'], ['Photo, Choose Photo', 'Choose From Library']);
  await pick(admin, () => admin.control('Choose From Library').click(), globSync('images/*.jpg')[0]!);
  await admin.see('Change Photo');
  await admin.follow(['Create prop', 'The wardrobe'], ['Props', /^Prop Closet/], ['Edit Paper moon 1', 'Update Prop']);
  await admin.fill({ Quantity: '2' });
  await admin.follow(['Update prop', /^Paper moon.2$/]);

  const staff = await studio.visit('staff@north.example');
  await staff.follow(['Staff', 'Staff Connect']);
  // The line breaks off when the words are there and the photos aren't.
  expectError(/ERR_FAILED/);
  await staff.page.route('**/uploads/**', route => route.abort());
  const [lost] = await Promise.all([staff.page.waitForEvent('requestfailed'), staff.follow(['Costumes', 'All Costumes'])]);
  const photo = staff.page.locator(`img[src="${lost.url()}"]`).first();
  await photo.waitFor({ state: 'detached' });
  await staff.page.unroute('**/uploads/**');
  await staff.page.evaluate(() => dispatchEvent(new Event('online')));
  await photo.waitFor();
  await staff.search('FOX', 'Own black clothes');
  await staff.follow(['Fox tails', 'Soft boots'], ['close', 'All Costumes'], ['back', 'Staff Connect'], ['Props', /^Paper moon.2$/]);
  expect(await staff.control('Edit Paper moon 2').count()).toBe(0);

  await admin.follow(['Edit Paper moon 2', 'Update Prop'], ['Delete', 'Are you sure you want to delete this prop?'], ['Cancel', 'Update Prop']);
  await admin.follow(['Delete', 'Are you sure you want to delete this prop?'], ['Yes', /^Prop Closet/], ['back', 'The wardrobe']);
  await admin.follow(['Costumes', 'All Costumes'], ['Edit Fox tails', 'Update Costume'], ['Delete', /^Are you sure/], ['Yes', 'All Costumes']);
  expect(await admin.text('Fox tails').count()).toBe(0);
  await admin.follow(['back', 'The wardrobe'], ['Props', 'Folding table']);
  expect(await admin.text(/Paper moon/).count()).toBe(0);
});

test('an instructor equips a new dance, and others find its prop', async () => {
  const instructor = await studio.visit('instructor@north.example');
  await instructor.follow(['Staff', 'Staff Connect'], ['Dances', 'All Dances'], ['add', '1/7: Main Details']);
  await instructor.fill({ 'Name of Dance': 'Harvest', Choreographer: 'Noa Lind' });
  await instructor.follow(['Create dance', '2/7: Dance Music'], ['Add later', '3/7: Dance Costumes'], ['add', 'Add Costume']);
  expect(await instructor.text('Studio Catalog').count()).toBe(0);
  await instructor.follow(['Add costume', 'This field is required.']);
  await instructor.fill({ Description: 'Straw hats' });
  await instructor.follow(['Add costume', 'Straw hats'], ['Continue', '4/7: Dance Props'], ['add', 'Add Prop']);
  await instructor.fill({ 'Prop Title': 'Scythe', Quantity: '3' });

  await instructor.follow(['Add prop', /^Scythe.\(3\)$/], ['Edit Scythe (3)', 'Edit Prop']);
  await instructor.fill({ Quantity: '4' });
  await instructor.follow(['Save changes', 'Say on which side of the stage the crew finds it.']);
  // Nothing else comes under a finger that touches twice.
  await instructor.touchTwice('Stage left');
  await instructor.follow(['Add details', 'Prop Comment']);
  await instructor.fill({ 'Additional Details': 'Blades of cardboard' });
  await instructor.follow(['Update props', 'Blades of cardboard'], ['close', 'Edit Prop'], ['close', /^Scythe.\(4\)$/], ['back', '3/7: Dance Costumes']);

  await instructor.follow(['Edit Straw hats', 'Edit Costume'], ['Remove costume', 'Are you sure?'], ['Are you sure?', /No costumes added so far/]);
  const office = await studio.as('instructor@north.example');
  expect((await office.all('Props')).at(-1)).toMatchObject(fieldsOf('Props', { BackstageLocation: 'L', StudioProps: null }));

  const staff = await studio.visit('staff@north.example');
  await staff.follow(['Staff', 'Staff Connect'], ['Dances', 'All Dances']);
  await staff.search('harvest', 'City Lights');
  await staff.follow(
    ['Harvest', 'Props: 1'],
    ['Scythe (4)', 'Blades of cardboard'],
    ['Blades of cardboard', 'Prop Comment'],
    ['close', 'Where it waits'],
    ['Stage right', 'No side'],
    ['close', 'Props: 1'],
    ['back', 'All Dances'],
  );
  await staff.follow(['Photo Harvest', 'Props: 1'], ['Scythe (4)', 'View Prop'], ['close', 'Props: 1']);
});

test('what an admin enters at the fitting shows in every total', async () => {
  const admin = await studio.visit('admin@north.example');
  const count = async (size: string) => {
    const text = await admin.text(RegExp(`^${size}.-.\\d`)).textContent();
    return Number(text!.match(/\d+$/));
  };
  const toStudio = () => admin.follow(['Admin', 'The wardrobe'], ['T-shirts', 'T-Shirt Sizes']);
  const toEvent = () => admin.follow(['Events', 'The Snow Queen'], ['The Snow Queen', /^Performers \(\d/]);

  await toStudio();
  await admin.see(/^Youth M/);
  const inStudio = await count('Youth M');
  await toEvent();
  await admin.see(/^Youth M/);
  const inEvent = await count('Youth M');
  await admin.fill({ Search: 'Simon Kowalsky' });
  await admin.see('No Results');
  await admin.fill({ Search: 'Simon Kowalski' });
  await admin.see(/^Simon.Kowalski$/);

  await studio.open(admin, 'adminHome');
  await admin.follow(['Classes', 'All Classes'], ['Company Jazz, Seniors and Apprentices', 'Its students'], ['T-shirt sizes', 'Students (11)']);
  expect(await admin.text(/^Youth M/).count()).toBe(0);
  await admin.search('kowalski', 'Mei Castillo');
  await admin.tap('Edit Simon Kowalski');
  await admin.fill({ 'Bust Measurement': '27 1/2' });
  await admin.choose('T-Shirt Size', 'Youth M');
  await admin.follow(['Save changes', 'This field is required.']);
  await admin.choose('Costume Size', 'Child 6');
  await admin.follow(['Save changes', /^Youth M.-.1$/], ['back', 'Its students'], ['Costume sizes', /^Child 6.-.1$/]);
  await admin.see('27 1/2', /^Child 6$/);

  await studio.open(admin, 'hqHome');
  await toStudio();
  await expect.poll(() => count('Youth M')).toBe(inStudio + 1);
  await admin.follow(['The Snow Queen', /^Performers \(\d/]);
  await expect.poll(() => count('Youth M')).toBe(inEvent + 1);
});

test("a dance's music goes on for staff, and stops behind an admin", async () => {
  const staff = await studio.visit('staff@north.example');
  const admin = await studio.visit('admin@north.example');
  const heard = ({ page }: Person) => expect.poll(() => page.evaluate(() => navigator.mediaSession.playbackState));
  await staff.follow(['Staff', 'Staff Connect'], ['Music', 'Snowfall']);
  await staff.search('snowf', 'City Lights');
  await staff.follow(['Snowfall', 'Snow Waltz']);
  await staff.tap('play');
  await heard(staff).toBe('playing');
  await staff.follow(['back', 'Snowfall']);
  await heard(staff).toBe('playing');

  await admin.follow(['Admin', 'The season'], ['Music', 'Snowfall'], ['Music Snowfall', 'Snow Waltz']);
  await admin.tap('play');
  await heard(admin).toBe('playing');
  await admin.follow(['close', 'Snowfall']);
  await heard(admin).toBe('paused');
});

test('an admin adds a link, and a volunteer only opens it', async () => {
  const admin = await studio.visit('admin@north.example');
  await admin.follow(['Admin', 'The house'], ['Links', 'Season handbook'], ['add', 'Add Link']);
  await admin.fill({ Name: 'Costume rental', URL: 'rental.example/capes and crowns' });
  await admin.follow(['Create link', 'Costume rental']);

  const volunteer = await studio.visit('volunteer@north.example');
  await volunteer.follow(['Links', 'Costume rental']);
  expect(await addressOf(volunteer, volunteer.tap('Costume rental'))).toBe('https://rental.example/capes%20and%20crowns');
  const desk = await studio.as('volunteer@north.example');
  const link = (await desk.all('Links')).at(-1);
  await expect(desk.change('Links', link.id, { URL: 'elsewhere.example' })).rejects.toThrow('Only owners and admins can do this.');

  await admin.follow(['Settings Costume rental', 'Edit Link'], ['Delete link', 'Season handbook']);
  expect(await admin.text('Costume rental').count()).toBe(0);
});

test('an admin gives a class its playlist and its video, and staff open both', async () => {
  const admin = await studio.visit('admin@north.example');
  await admin.follow(['Admin', 'The season'], ['Classes', 'All Classes'], ['Ballet III', 'Its dances and links'], ['Playlist', 'Link 1']);
  await admin.follow(['add', 'Add link to Class Playlist'], ['Add link to class playlist', 'This field is required.']);
  await admin.fill({ 'Link to Class Playlist': 'music.example/ballet' });
  await admin.follow(['Add link to class playlist', 'Link 1'], ['edit', 'Edit Class Link']);
  await expect.poll(() => admin.field('Link to Class Playlist').inputValue()).toBe('music.example/ballet');
  await admin.follow(['back', 'Link 1'], ['back', 'Its dances and links'], ['Videos', 'Video Links']);
  await pick(admin, () => admin.tap('Link to Video, Choose File'), 'README.md');
  await admin.see('README.md');
  await admin.fill({ 'Video Link': 'video.example/ballet' });
  await admin.follow(['Update classes/group', 'Its dances and links']);

  const staff = await studio.visit('staff@north.example');
  await staff.follow(['Staff', 'Staff Connect'], ['Classes', 'All Classes'], ['Ballet III', 'video.example/ballet']);
  for (const address of ['video.example/ballet', 'music.example/ballet']) expect(await addressOf(staff, staff.tap(address))).toBe(`https://${address}`);
});

test('nothing of the other studio with the same name lies in the closet, or counts', async () => {
  const south = await studio.as('owner@south.example');
  const Studio = (await south.all('Studios'))[0].id;
  const [size] = await south.all('TShirtSizes');
  const owner = await studio.visit('owner@north.example');
  const seeOnly = async (control: string, own: string | RegExp) => {
    await owner.follow([control, own]);
    expect(await owner.text(/Southern/).count()).toBe(0);
  };
  await owner.follow(['Admin', 'The wardrobe'], ['T-shirts', /^Youth S.-.\d+$/]);
  const before = await owner.text(/^Youth S/).textContent();

  await south.create('Costumes', { Description: 'A Southern cape', Studio });
  await south.create('Props', { Title: 'A Southern star', Studio });
  await south.create('Dances', { NameOfDance: 'A Southern wind', Studio });
  await south.create('Links', { Name: 'A Southern shop', Studio });
  await south.create('Classes', { NameOfClassGroup: 'A Southern class', Studio });
  await south.create('Events', { NameOfEvent: 'A Southern night', Studio });
  await south.create('Students', { Name: 'Southern Student', TShirtSize: size.id, Studio });

  await studio.open(owner, 'adminHome');
  await seeOnly('T-shirts', before!);
  await seeOnly('Events', 'The Snow Queen');
  // The switch turns back to the classes.
  await seeOnly('Events', 'Ballet III');
  await owner.tap('back');
  for (const [list, own] of [
    ['Costumes', 'Own black clothes'],
    ['Props', 'Folding table'],
    ['Music', 'City Lights'],
    ['Links', 'Season handbook'],
  ] as const) {
    await seeOnly(list, own);
    await owner.follow(['back', 'The wardrobe']);
  }
  await studio.open(owner, 'staffMenu');
  for (const [list, own] of [
    ['Costumes', 'Own black clothes'],
    ['Props', /^Folding table/],
    ['Music', 'City Lights'],
  ] as const) {
    await seeOnly(list, own);
    await owner.follow(['back', 'Staff Connect']);
  }
});
