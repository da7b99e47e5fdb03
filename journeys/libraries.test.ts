import type { Locator } from 'playwright-core';
import { expect, test } from 'vitest';
import type { AppDefinition } from '../lib/definition/app.ts';
import type { BindingSource } from '../lib/definition/binding.ts';
import type { LibraryComponentManifest } from '../lib/definition/manifest.ts';
import type { ScreenDefinition } from '../lib/definition/screen.ts';
import { manifests } from '../libraries/manifests.ts';
import { expectError } from '../tools/browser.ts';
import { all, app, bind, component, create, field, go, inRow, label, list, onRoute, screen, update } from '../tools/define.ts';
import { startApp } from '../tools/harness.ts';

const text = { type: 'text' } as const;
const link = (tableId: string) => ({ type: { type: 'manyToMany', tableId } }) as const;
const tables = {
  users: { fields: { email: text, password: { type: 'password' } as const } },
  dances: { fields: { name: text, cast: link('students') } },
  students: { fields: { name: text, cast: link('dances') } },
};
const probe: LibraryComponentManifest = {
  displayName: 'Probe',
  props: [
    { name: 'fails', type: 'text' },
    { name: 'note', type: 'text', role: 'formValue' },
    { name: 'save', type: 'action' },
  ],
  childComponents: [
    {
      name: 'inner',
      props: [
        { name: 'note', type: 'text', role: 'formValue' },
        { name: 'color', type: 'color' },
      ],
    },
  ],
};
const createApp = (...screens: readonly ScreenDefinition[]): AppDefinition => ({
  ...app(tables, ...screens),
  datasources: { db: { usersTableId: 'users', tables } },
  libraryComponentManifests: { ...manifests, probe: { Probe: probe } },
});
const kit = '@vavododor/material-components';
const dances = bind(all('dances', { sort: { fieldId: 'name', type: 'text' } }));
const nameOf = (source: BindingSource) => bind(field(source, 'name'));
const home = screen(
  'home',
  component('dances', `${kit}.SimpleList`, { items: dances, firstLine: { text: nameOf(inRow('dances', dances.id!)) } }, { onPress: [go('dance')] }),
);
const typed = (objectId: string) => bind({ type: 'input', dataType: 'text', objectId });
const records = { dances: [{ name: 'Swan' }, { name: 'Tap' }], students: [{ name: 'Ann', cast: [2] }, { name: 'Bob' }] };

test('a component keeps what is typed into it for one visit, and passes on what it calls its actions with', async () => {
  const students = all('students');
  const dance = screen(
    'dance',
    component(
      'probe',
      'probe.Probe',
      { note: nameOf(onRoute('dances')), inner: { note: 'At first' } },
      { save: [create('students', { name: { type: 'actionArgument', argumentIndex: 1 } })] },
    ),
    label('Typed: ', typed('probe.note'), ', ', typed('probe.inner.note')),
    list('students', students, [label('Student ', nameOf(inRow('students', 'students')))]),
  );
  const { page, close } = await startApp({ definition: createApp(home, dance), records, user: { email: 'ann@example.com', password: 'showtime' } });
  await page.getByText('Swan').click();
  await page.getByText('Typed: Swan, At first').waitFor();
  await page.getByLabel('note', { exact: true }).fill('Feathers');
  await page.getByText('Typed: Feathers, At first').waitFor();
  await page.getByRole('button', { name: 'save' }).click();
  await page.getByRole('button', { name: 'save "done"' }).waitFor();
  await page.getByText('Student second').waitFor();
  await page.getByRole('button', { name: '_setUserValue' }).click();
  await page.getByRole('button', { name: '_setUserValue {' }).waitFor();
  await page.getByRole('button', { name: '_getUserValue' }).click();
  await page.getByRole('button', { name: '_getUserValue "second"' }).waitFor();
  await page.goBack();
  await page.getByText('Tap').click();
  await page.getByText('Typed: Tap, At first').waitFor();
  await close();
});

test('a component that fails leaves the rest of the screen alone, and comes back', async () => {
  expectError(/The probe fails/);
  const input = { id: 'fault', type: 'input', attributes: { placeholder: 'Fault' } };
  const { page, close } = await startApp({
    definition: createApp(screen('home', input, component('probe', 'probe.Probe', { fails: typed('fault') }), label('Below'))),
  });
  await page.getByText('appId: test').waitFor();
  await page.getByPlaceholder('Fault').fill('x');
  await page.getByText('Error rendering: Probe').waitFor();
  await page.getByRole('button', { name: 'Click to reset' }).click();
  expect(await page.getByText('Below').isVisible()).toBe(true);
  await page.getByPlaceholder('Fault').fill('');
  await page.getByText('appId: test').waitFor();
  await close();
});

test('what is ticked in a row links its record, and an action of the row changes that record', async () => {
  const students = bind(all('students', { sort: { fieldId: 'name', type: 'text' } }));
  const student = inRow('students', students.id!);
  const cast: BindingSource = { ...all('students'), type: 'manyToManyRelation', fieldId: 'cast', source: onRoute('dances') };
  const input = bind({ type: 'autosave', dataType: 'boolean', datasourceId: 'db', source: cast, value: student });
  const rename = update(student, { name: [nameOf(student), ' Lee'] });
  const row = { firstLine: { text: nameOf(student) }, rightSection: { enabled: true, iconType: 'toggle', input } };
  const dance = screen('dance', component('cast', `${kit}.SimpleList`, { items: students, ...row }, { onPress: [rename] }));
  const { page, close } = await startApp({ definition: createApp(home, dance), records });
  const ticked = () => page.getByRole('checkbox').evaluateAll(boxes => boxes.map(box => `${box.ariaLabel} ${box.ariaChecked}`));
  await page.getByText('Tap').click();
  await expect.poll(ticked).toEqual(['Ann true', 'Bob false']);
  await page.getByRole('checkbox', { name: 'Bob' }).click();
  const unlinked = page.waitForResponse(response => response.request().method() === 'DELETE');
  await page.getByRole('checkbox', { name: 'Ann' }).click();
  await page.getByRole('button', { name: 'Bob' }).click();
  await page.getByText('Bob Lee').waitFor();
  await unlinked;
  await page.reload();
  await page.getByText('Tap').click();
  await expect.poll(ticked).toEqual(['Ann false', 'Bob Lee true']);
  await close();
});

test('a list searches its own rows, runs what goes with a tick, and has a button while it is empty', async () => {
  const [students, dances] = [bind(all('students')), bind(all('dances'))];
  const student = inRow('students', students.id!);
  const rename = update(student, { name: [nameOf(student), ' is here'] });
  const add = create('dances', { name: 'Tango' });
  const rows = {
    items: students,
    firstLine: { text: nameOf(student) },
    leftSection: { enabled: true, type: 'icon', icon: 'delete-forever' },
    rightSection: { enabled: true, iconType: 'toggle', label: 'Present:' },
    searchBar: { enabled: true, placeholderText: 'Find' },
  };
  const listEmptyState = { title: 'No dances', buttonType: 'contained', buttonText: 'Add one' };
  const { page, close } = await startApp({
    definition: createApp(
      screen(
        'home',
        component('students', `${kit}.SimpleList`, rows, { 'rightSection.activeActions': [rename], 'leftSection.onPress': [go('gone')] }),
        component(
          'dances',
          `${kit}.SimpleList`,
          { items: dances, firstLine: { text: nameOf(inRow('dances', dances.id!)) }, listEmptyState },
          { 'listEmptyState.buttonAction': [add] },
        ),
      ),
      screen('gone', label('Gone')),
    ),
    records: { students: [{ name: 'Ann' }, { name: 'Bob' }] },
  });
  await page.getByPlaceholder('Find').fill('bob');
  await page.getByText('Ann').waitFor({ state: 'detached' });
  await page.getByRole('checkbox', { name: 'Present: Bob' }).click();
  await page.getByText('Bob is here').waitFor();
  await page.getByRole('button', { name: 'Add one' }).click();
  await page.getByText('Tango').waitFor();
  await page.getByRole('button', { name: 'Delete Bob is here' }).click();
  await page.getByText('Gone').waitFor();
  await close();
});

test('a tap on the edge of an icon does not hit its neighbour', async () => {
  const icon = (iconName: string, more?: object) => component(iconName, `${kit}.Icon`, { iconName, ...more }, { onPress: [go(iconName)] });
  const both = { id: 'both', type: 'row', layout: { flexDirection: 'row' }, children: [icon('check', { label: 'Present' }), icon('close')] } as const;
  const { page, close } = await startApp({ definition: createApp(screen('home', both), screen('check', label('Is here')), screen('close', label('Is away'))) });
  await page.getByRole('button', { name: 'Present' }).click({ position: { x: 43, y: 22 } });
  await page.getByText('Is here').waitFor();
  await page.goBack();
  await page.getByRole('button', { name: 'Close' }).click({ position: { x: 1, y: 22 } });
  await page.getByText('Is away').waitFor();
  await close();
});

test('an app bar covers the status bar of every phone, and says its title below that', async () => {
  const bar = component('bar', `${kit}.AppBar`, { title: { text: 'Dances' } });
  const { page, close } = await startApp({ definition: createApp({ ...screen('home'), layout: { fixed: [bar], body: [] } }) });
  const topOf = async (part: Locator) => (await part.boundingBox())!.y;
  const devtools = await page.context().newCDPSession(page);
  for (const top of [24, 47, 59, 68]) {
    await devtools.send('Emulation.setSafeAreaInsetsOverride', { insets: { top } });
    const fits = async () => (await topOf(page.getByRole('banner').locator('div').first())) <= 0 && (await topOf(page.getByRole('heading'))) >= top;
    await expect.poll(fits, { message: `A status bar ${top} high` }).toBe(true);
  }
  await close();
});

test('a look that a component does not know is its usual one', async () => {
  const items = bind(all('dances'));
  const cell = { title: { enabled: true, text: nameOf(inRow('dances', items.id!)) }, imageStyles: { shape: 'round' } };
  const { page, close } = await startApp({
    definition: createApp(
      screen(
        'home',
        component('bar', `${kit}.AppBar`, { title: { text: 'Dances' }, barType: 'rounded' }),
        component('pictures', `${kit}.ImageList`, { items, ...cell }),
      ),
    ),
    records,
  });
  await page.getByRole('heading', { name: 'Dances' }).waitFor();
  await page.getByText('Swan').waitFor();
  const { width, height } = (await page.getByRole('listitem').first().boundingBox())!;
  expect(Math.round(height / width)).toBe(1);
  await close();
});
