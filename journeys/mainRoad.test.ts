import { expect, test } from 'vitest';
import type { AppDefinition } from '../lib/definition/app.ts';
import type { FormAttributes, FormFieldDefinition } from '../lib/definition/form.ts';
import type { ObjectDefinition } from '../lib/definition/screen.ts';
import { ask } from '../server/testClient.ts';
import { expectError } from '../tools/browser.ts';
import { all, app, bind, field, go, inRow, label, list, onRoute, screen } from '../tools/define.ts';
import { startApp } from '../tools/harness.ts';
import { Person } from '../tools/person.ts';

const input = (fieldId: string, label: string, type: FormFieldDefinition['type'] = 'text'): FormFieldDefinition => ({ fieldId, label, type });
const form = (
  tableId: string,
  reference: FormAttributes['reference'],
  fields: readonly FormFieldDefinition[],
  text: string,
  target: string,
): ObjectDefinition => ({
  id: text,
  type: 'form',
  dataBinding: bind(reference, { id: text, bindingType: 'libraryProp' }),
  actions: { next: { actions: [go(target)] } },
  attributes: {
    reference,
    fields,
    hiddenFields: [],
    collection: { datasourceId: 'db', tableId },
    submitButton: { text, action: { type: 'actionRef', actionId: 'next' } },
  },
});

const text = { type: 'text' } as const;
const tables = { people: { fields: { email: text, password: { type: 'password' as const } } }, plays: { fields: { name: text, hall: text } } };
const definition: AppDefinition = {
  ...app(
    tables,
    screen(
      'plays',
      label('All plays'),
      list('plays', all('plays'), [label(bind(field(inRow('plays', 'plays'), 'name')), ' in the ', bind(field(inRow('plays', 'plays'), 'hall')))], {
        actions: { tap: { eventType: 'tap', actions: [go('play')] } },
      }),
    ),
    screen('play', label('About ', bind(field(onRoute('plays'), 'name'))), form('plays', onRoute('plays'), [input('hall', 'Hall')], 'SAVE', 'navigation.back')),
    screen('door', form('people', 'login', [input('email', 'Email'), input('password', 'Password', 'password')], 'LOGIN', 'plays')),
  ),
  authComponentId: 'door',
  datasources: { db: { usersTableId: 'people', tables } },
};

test('sign in, open a record and change it, also while the connection is lost', async () => {
  const people = [{ email: 'ann@halls.example', password: 'secret' }];
  const plays = [
    { name: 'Giselle', hall: 'Old Hall' },
    { name: 'Coppelia', hall: 'Old Hall' },
  ];
  const { page, server, close } = await startApp({ definition, records: { people, plays } });
  const ann = new Person(page);
  await ann.fill({ Email: 'ann@halls.example', Password: 'secret' });
  await ann.tap('LOGIN');
  await ann.see('All plays');
  await ann.tap('Giselle in the Old Hall');
  await ann.see('About Giselle');
  await page.goBack();
  await ann.tap('Giselle in the Old Hall');
  await ann.fill({ Hall: 'Garden' });
  await ann.tap('SAVE');
  await ann.see('Giselle in the Garden');

  expectError(/ERR_INTERNET_DISCONNECTED|Failed to fetch/);
  await page.context().setOffline(true);
  await ann.tap('Coppelia in the Old Hall');
  await ann.fill({ Hall: 'Attic' });
  await ann.tap('SAVE');
  await ann.see('Coppelia in the Attic');
  const hall = async () => (await ask(`${server.url}/databases/db/tables/plays/2`)).data.hall;
  expect(await hall()).toBe('Old Hall');
  await page.context().setOffline(false);
  await expect.poll(hall).toBe('Attic');
  await close();
});
