import { expect, test } from 'vitest';
import type { AppDefinition } from '../lib/definition/app.ts';
import { manifests } from '../libraries/manifests.ts';
import { startApp } from '../tools/harness.ts';

const students = { type: 'data', datasourceId: 'db', tableId: 'students' } as const;
const items = { id: 'all', type: 'binding', source: { ...students, dataType: 'list' }, options: { paginate: true } } as const;
const name = { ...students, dataType: 'object', selector: { type: 'LIST_ITEM_SELECTOR', listObjectId: 'all' } } as const;

const definition: AppDefinition = {
  id: 'school',
  name: 'School',
  launchComponentId: 'list',
  components: {
    list: {
      id: 'list',
      name: 'List',
      layout: {
        fixed: [],
        body: [
          {
            id: 'students',
            type: 'libraryComponent',
            attributes: {
              libraryName: '@vavododor/material-components',
              componentName: 'SimpleList',
              items,
              firstLine: { text: { type: 'binding', id: 'name', source: { type: 'field', dataType: 'text', fieldId: 'name', source: name } } },
              searchBar: { enabled: true },
            },
          },
        ],
      },
      dataBindings: { all: items },
    },
  },
  libraryComponentManifests: manifests,
  datasources: { db: { tables: { students: { fields: { name: { type: 'text' } } } } } },
};

test('a search finds records that no page has brought yet, and says "No Results" only when all are there', async () => {
  const { page, close } = await startApp({ definition, records: { students: Array.from({ length: 90 }, (_, i) => ({ name: `Student ${i + 1}` })) } });
  await page.getByText('Student 1', { exact: true }).waitFor();
  expect(await page.getByText('Student 85').count()).toBe(0);
  await page.getByRole('searchbox').fill('student 85');
  await page.getByText('Student 85').waitFor();
  await page.getByRole('searchbox').fill('teacher');
  await page.getByText('No Results').waitFor();
  await close();
});
