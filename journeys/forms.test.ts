import { globSync } from 'node:fs';
import { expect, test } from 'vitest';
import type { ActionDefinition } from '../lib/definition/action.ts';
import type { AppDefinition } from '../lib/definition/app.ts';
import type { FormAttributes, FormFieldDefinition } from '../lib/definition/form.ts';
import type { ObjectDefinition, ScreenDefinition } from '../lib/definition/screen.ts';
import { ask } from '../server/testClient.ts';
import { expectError } from '../tools/browser.ts';
import { all, bind, go, inRow, label, list, field as shownField } from '../tools/define.ts';
import { startApp } from '../tools/harness.ts';
import { boxAtRest } from '../tools/person.ts';
import { root } from '../tools/web.ts';

const collection = { datasourceId: 'db', tableId: 'classes' };
const route = { type: 'data', dataType: 'object', ...collection, selector: { type: 'ROUTE_PARAM_SELECTOR' } } as const;
const venue = { type: 'belongsTo', tableId: 'venues' } as const;
const venues = {
  id: 'choice of a venue',
  type: 'binding',
  source: { type: 'data', dataType: 'list', datasourceId: 'db', tableId: 'venues' },
  options: { labelField: 'name' },
} as const;

const field = (fieldId: string, type: FormFieldDefinition['type'], more?: Partial<FormFieldDefinition>): FormFieldDefinition => ({
  fieldId,
  type,
  label: fieldId[0]!.toUpperCase() + fieldId.slice(1),
  placeholder: `Enter ${fieldId}...`,
  requiredText: 'This field is required.',
  ...more,
});
const fields = [
  field('name', 'text', { required: true }),
  field('length', 'number'),
  field('notes', 'text', { multiline: true }),
  field('start', 'date'),
  field('day', 'dateOnly'),
  field('venue', venue, { binding: venues }),
  field('picture', 'image'),
  field('plan', 'file'),
  field('place', 'location'),
  field('active', 'boolean'),
];

const to = (target: string) => go(target, { transition: 'TRANSITION_NONE' });
const form = (
  id: string,
  attributes: Pick<FormAttributes, 'reference' | 'fields'> & Partial<FormAttributes>,
  ...next: ActionDefinition[]
): ObjectDefinition => ({
  id,
  type: 'form',
  layout: { padding: 16 },
  dataBinding: { type: 'binding', id, bindingType: 'libraryProp', source: attributes.reference },
  actions: { next: { type: 'action', actions: next } },
  attributes: { collection, hiddenFields: [], submitButton: { text: 'SAVE', action: { type: 'actionRef', actionId: 'next' } }, ...attributes },
});
const screen = (id: string, ...body: ObjectDefinition[]): ScreenDefinition => ({
  id,
  name: id,
  layout: { body, fixed: [] },
  dataBindings: { ...Object.fromEntries(body.flatMap(({ id, dataBinding }) => (dataBinding ? [[id, dataBinding]] : []))), [venues.id]: venues },
});

const definition: AppDefinition = {
  id: 'school',
  name: 'School',
  launchComponentId: 'new',
  components: {
    new: screen('new', form('create', { reference: 'new', fields }, to('edit'))),
    edit: screen('edit', form('change', { reference: route, fields })),
  },
  libraryComponentManifests: {},
  datasources: {
    db: {
      tables: {
        venues: { fields: { name: { type: 'text' }, city: { type: 'text' } } },
        classes: { fields: Object.fromEntries(fields.map(({ fieldId, type }) => [fieldId, { type }])) },
      },
    },
  },
};

const picture = globSync('images/*.jpg', { cwd: root })[0]!;

test('a form with every kind of field checks a record, makes it, shows it, and changes it', async () => {
  const { page, server, close } = await startApp({ definition, records: { venues: [{ name: 'Mill Street' }, { name: 'Town Hall' }] } });
  const stored = async () => (await ask(`${server.url}/databases/db/tables/classes`)).data;
  const save = page.getByRole('button', { name: 'SAVE' }).last();
  // The screen beneath keeps its own.
  const input = (label: string) => page.getByLabel(label).last();
  const pick = async (open: () => Promise<void>, file: string) => {
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), open()]);
    await chooser.setFiles(file);
  };

  expectError(/422/);
  await input('Start').pressSequentially('05012026');
  await save.click();
  for (const fault of ['This field is required.', 'start must be a date and time.']) await page.getByText(fault).waitFor();
  expect(await page.locator(':focus').innerText()).toBe('SAVE');
  await input('Name').fill('Ballet');
  await input('Length').fill('4 ');
  await input('Length').pressSequentially('x5');
  await input('Notes').fill('Bring shoes');
  await input('Start').fill('2026-05-01T18:30');
  await input('Day').fill('2026-05-02');
  await input('Venue').selectOption('Town Hall');
  await page.getByText('Active').click();
  // As on a phone, where a photo is large.
  await page.evaluate(() => {
    const { convertToBlob } = OffscreenCanvas.prototype;
    OffscreenCanvas.prototype.convertToBlob = async function (options) {
      await new Promise(resolve => setTimeout(resolve, 2000));
      return convertToBlob.call(this, options);
    };
  });
  const storedPhoto = '**/uploads/*';
  await page.route(storedPhoto, () => {});
  // The second half meets the page behind the question.
  await page.getByRole('button', { name: 'Choose Photo' }).dblclick();
  await pick(() => page.getByRole('button', { name: 'Choose From Library' }).click(), picture);
  await page.getByRole('button', { name: 'Change Photo' }).and(page.locator('[aria-busy=true]')).waitFor();
  const whereabouts = await boxAtRest(save);
  await page.locator('[aria-busy=true]').first().waitFor({ state: 'detached' });
  expect(await save.boundingBox()).toEqual(whereabouts);
  // Until the stored photo has come, the chosen one stays in sight.
  await page.locator('img[src^="blob:"]').waitFor({ state: 'attached' });
  await page.unroute(storedPhoto);
  await pick(() => page.getByRole('button', { name: 'Choose File' }).click(), 'README.md');
  await input('Place').fill('a');
  await page.getByRole('menuitem').nth(1).click();
  await page.locator('[aria-busy=true]').first().waitFor({ state: 'detached' });
  // The last letter is on its way to the store when the form is submitted.
  await input('Name').press('End');
  await input('Name').press('s');
  await input('Name').press('Enter');

  await page.getByLabel('Notes').nth(1).waitFor();
  await page.getByText('README.md').last().waitFor();
  const made = { name: 'Ballets', length: 45, notes: 'Bring shoes', start: '2026-05-01T23:30:00.000Z', day: '2026-05-02', venue: 2, active: true };
  expect(await stored()).toMatchObject([{ ...made, picture: expect.any(String), plan: { filename: 'README.md' }, place: { name: expect.any(String) } }]);

  expect(await input('Start').inputValue()).toBe('2026-05-01T18:30');
  await input('Notes').fill('');
  await input('Day').fill('');
  await input('Venue').selectOption('Enter venue...');
  await page.getByRole('button', { name: 'Remove' }).click();
  await input('Active').click();
  // Whoever saves at once does so while the device still reads the photo. This one can't make it smaller.
  await page.evaluate(() => {
    OffscreenCanvas.prototype.convertToBlob = () => Promise.reject(Error('No memory'));
    const { readAsDataURL } = FileReader.prototype;
    FileReader.prototype.readAsDataURL = function (file) {
      setTimeout(() => readAsDataURL.call(this, file), 2000);
    };
  });
  await page.getByRole('button', { name: 'Change Photo' }).last().click();
  await pick(() => page.getByRole('button', { name: 'Choose From Library' }).click(), 'images/curtain.jpg');
  await save.click();
  const changed = { notes: null, day: null, venue: null, plan: null, active: null, picture: expect.stringContaining('curtain') };
  await expect.poll(stored).toMatchObject([{ ...made, ...changed }]);
  expect(await input('Name').inputValue()).toBe('Ballets');
  await close();
});

test('a form saves a place only when all of it is there', async () => {
  const whereabouts = form('create', { reference: 'new', fields: [field('place', 'location'), field('notes', 'text')] });
  const { page, server, close } = await startApp({ definition: { ...definition, components: { new: screen('new', whereabouts) } } });
  await page.route('**/google?*', async route => {
    await new Promise(resolve => setTimeout(resolve, 500));
    await route.continue();
  });
  await page.getByLabel('Place').fill('a');
  await page.getByRole('menuitem').nth(1).click();
  await page.getByRole('button', { name: 'SAVE' }).click();
  const stored = async () => (await ask(`${server.url}/databases/db/tables/classes`)).data;
  await expect.poll(stored).toMatchObject([{ place: { coordinates: { latitude: expect.any(Number) } } }]);

  // The button stands below the menu, which goes with this press.
  await page.getByLabel('Place').click();
  await page.getByRole('menuitem').waitFor();
  await page.getByRole('button', { name: 'SAVE' }).click({ delay: 100 });
  await expect.poll(stored).toHaveLength(2);

  // Whoever types on while the place is on its way isn't interrupted when it comes.
  await page.getByLabel('Place').fill('a');
  await page.getByRole('menuitem').nth(1).click();
  await page.getByLabel('Notes').pressSequentially('Behind the stage', { delay: 100 });
  expect(await page.getByLabel('Notes').inputValue()).toBe('Behind the stage');
  await close();
});

const press = (target: string): ObjectDefinition => ({
  id: `to ${target}`,
  type: 'label',
  attributes: { text: `To ${target}`, fontSize: 30 },
  actions: { tap: { type: 'action', eventType: 'tap', actions: [to(target)] } },
});
const name = { type: 'field', dataType: 'text', fieldId: 'name', source: route } as const;
const titles = ['first', 'second'].map(
  id => ({ id, type: 'input', attributes: { placeholder: id, maxLength: 4, defaultValue: { id, type: 'binding', source: name } } }) as const,
);
const one = [field('name', 'text')];
const travelling: AppDefinition = {
  ...definition,
  components: {
    new: screen('new', form('create', { reference: 'new', fields: one }, to('edit'))),
    edit: screen('edit', press('others'), ...titles, form('change', { reference: route, fields: one })),
    others: screen('others', press('more')),
    more: screen('more', press('edit')),
  },
};

test('what was typed stays, whatever others do and wherever one looks; a default follows its record until then', async () => {
  const { page, server, close } = await startApp({ definition: travelling });
  const input = (label: string) => page.getByLabel(label).last();
  const texts = () => Promise.all(['Name', 'first', 'second'].map(label => input(label).inputValue()));
  await input('Name').fill('Ballet');
  await input('Name').press('Enter');
  await expect.poll(texts).toEqual(['Ballet', 'Ballet', 'Ballet']);

  await input('Name').fill('Ballet for all');
  await input('first').press('End');
  await input('first').press('Backspace');
  expect(await input('first').inputValue()).toBe('Balle');
  await input('first').fill('');
  await ask(`${server.url}/databases/db/tables/classes/1`, { name: 'Jazz' }, { method: 'PUT' });
  await page.getByText('To others').click();
  await page.getByText('To more').click();
  await page.getByText('To edit').waitFor();
  await page.goBack();
  await page.goBack();
  await expect.poll(texts).toEqual(['Ballet for all', '', 'Jazz']);
  await close();
});

const chosen = {
  type: 'data',
  dataType: 'object',
  datasourceId: 'db',
  tableId: 'venues',
  selector: { type: 'SELECT_VALUE_SELECTOR', selectObjectId: 'which' },
} as const;
const choosing: AppDefinition = {
  ...definition,
  launchComponentId: 'venues',
  components: {
    venues: screen(
      'venues',
      { id: 'which', type: 'select', attributes: { select: venues, placeholder: 'Choose a venue' } },
      form('change', { reference: chosen, collection: { datasourceId: 'db', tableId: 'venues' }, fields: [...one, field('city', 'text')] }),
    ),
  },
};

test('a form that gets another record shows that, and saves nothing of the first into it', async () => {
  const { page, server, close } = await startApp({ definition: choosing, records: { venues: [{ name: 'Mill Street' }, { name: 'Town Hall' }] } });
  const name = page.getByLabel('Name');
  const which = page.getByRole('combobox');
  await which.selectOption('Mill Street');
  await name.fill('Mill Lane');
  await which.selectOption('Town Hall');
  await expect.poll(() => name.inputValue()).toBe('Town Hall');
  await name.fill('City Hall');
  await page.getByRole('button', { name: 'SAVE' }).click();
  const stored = async () => (await ask(`${server.url}/databases/db/tables/venues`)).data;
  await expect.poll(stored).toMatchObject([{ name: 'Mill Street' }, { name: 'City Hall' }]);
  await close();
});

test('a save changes what was typed, even before a restart; the rest follows the record', async () => {
  const { page, server, close } = await startApp({ definition: choosing, records: { venues: [{ name: 'Mill Street', city: 'Leeds' }] } });
  const shown = () => Promise.all(['Name', 'City'].map(label => page.getByLabel(label).inputValue()));
  const stored = `${server.url}/databases/db/tables/venues/1`;
  await page.getByRole('combobox').selectOption('Mill Street');
  await page.getByLabel('Name').fill('Mill Lane');
  await page.waitForFunction(() => localStorage.getItem('root')?.includes('Mill Lane'));
  await ask(stored, { name: 'The Mill', city: 'York' }, { method: 'PUT' });
  await page.reload();
  await expect.poll(shown).toEqual(['Mill Lane', 'York']);
  await ask(stored, { city: 'Hull' }, { method: 'PUT' });
  await page.getByRole('button', { name: 'SAVE' }).click();
  await expect.poll(async () => (await ask(stored)).data).toMatchObject({ name: 'Mill Lane', city: 'Hull' });
  await expect.poll(shown).toEqual(['Mill Lane', 'Hull']);
  await close();
});

const inVenues = { datasourceId: 'db', tableId: 'venues' };
const adding: AppDefinition = {
  ...definition,
  components: {
    new: screen(
      'new',
      form('create', { reference: 'new', collection: inVenues, fields: one }),
      list('all', all('venues'), [label(bind(shownField(inRow('venues', 'all'), 'name')))]),
    ),
  },
};

test('a creation without an answer is made once, whether the app or its user sends it again; the next one is new', async () => {
  const { page, server, close } = await startApp({ definition: adding });
  expectError(/ERR_FAILED/);
  // How long the first reply was awaited decides whether the app tries again, and a busy machine may take its time.
  await page.clock.setFixedTime(new Date());
  const stored = async () => (await ask(`${server.url}/databases/db/tables/venues`)).data.map(({ name }: { name: string }) => name);
  const name = page.getByLabel('Name');
  let lost = 1;
  await page.route(/tables.venues(?!.*validateMode)/, async route => {
    if (route.request().method() !== 'POST' || lost-- <= 0) return route.continue();
    await route.fetch();
    await route.abort();
  });
  await name.fill('Mill Street');
  await name.press('Enter');
  await page.getByText('Mill Street').waitFor();
  await expect.poll(() => name.inputValue()).toBe('');

  lost = 2;
  await name.fill('Town Hall');
  await name.press('Enter');
  await page.getByText('Action Cannot Be Completed').waitFor();
  await page.getByText('Town Hall').waitFor();
  expect(await name.inputValue()).toBe('Town Hall');
  await name.press('Enter');
  await expect.poll(() => name.inputValue()).toBe('');
  await name.fill('Barn');
  await name.press('Enter');
  await expect.poll(stored).toEqual(['Mill Street', 'Town Hall', 'Barn']);
  await close();
});
