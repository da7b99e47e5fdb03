import { expect, test } from 'vitest';
import { fieldId } from '../server/studio/keys.ts';
import { expectError } from '../tools/browser.ts';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();

test('nothing of the other studio with the same name ever shows', async () => {
  const south = await studio.as('owner@south.example');
  const [me] = (await south.all('Users')).filter(({ email }) => email === 'owner@south.example');
  const own = { Studio: me[fieldId('Users', 'Studio')] };
  const soon = new Date(Date.now() + 3_600_000).toISOString();
  const { id } = await south.create('Classes', { NameOfClassGroup: 'Southern Ballet', DayOfClass: 'Monday', ...own });
  await south.create('Dances', { NameOfDance: 'Southern Wind', ...own });
  await south.create('Students', { FirstName: 'Abby', LastName: 'Aa-Southern', Name: 'Abby Aa-Southern', ...own });
  await south.create('Events', { NameOfEvent: 'Southern Lights', StartDateTime: soon, EndDateTime: soon, ...own });

  const owner = await studio.visit('owner@north.example');
  const seeOnly = async (...texts: string[]) => {
    await owner.see(...texts);
    expect(await owner.text(/Southern/).count()).toBe(0);
  };
  await seeOnly('The Snow Queen');
  await owner.tap('Admin');
  await owner.tap('Classes');
  await seeOnly('Ballet III');
  await owner.tap('Delete All');
  await owner.tap('Select Classes..');
  await seeOnly('Ballet III');
  await owner.tap('close');
  await owner.tap('Classes Calendar');
  await seeOnly('Monday', 'Ballet III');
  await owner.tap('back');
  await owner.tap('Ballet III');
  await owner.tap('Manage students');
  await seeOnly('Finn Abara');
  await owner.tap('back');
  await owner.tap('Manage dances');
  await owner.see('Class: Ballet III');
  await owner.tap('Manage dances');
  await seeOnly('City Lights');

  expectError(/403/);
  const refused = owner.page.waitForResponse(reply => reply.url().includes(`/${id}?`) && reply.status() === 403);
  await studio.open(owner, 'classOverview', { Classes: id });
  await refused;
  await seeOnly('You have no access to this.');
});
