import { datasource, datasourceId } from '../app/registry/datasource.ts';
import { schema } from '../app/registry/schema.ts';
import { startServer } from '../server/start.ts';
import { fieldId } from '../server/studio/keys.ts';
import { rules } from '../server/studio/rules.ts';
import { demoPassword } from '../server/studio/sample/accounts.ts';
import { sample } from '../server/studio/sample/sample.ts';
import type { Measurement } from './measurement.ts';

const REPEATS = 10;
/** They make the index, and bring the server up to its speed. */
const WARM_UPS = 20;
const names = fieldId('Students', 'LastName');

/** A page of 20 students by last name, far into the list, as the app asks for it. */
export async function benchPageQuery(records: number): Promise<Measurement> {
  const server = await startServer({
    definition: { id: 'bench', name: 'Bench', datasources: { [datasourceId]: datasource } },
    rules,
    records: uploads => sample(uploads, records / 2),
  });
  const database = `${server.url}/databases/${datasourceId}`;
  const signIn = await fetch(`${database}/sessions`, { method: 'POST', body: JSON.stringify({ email: 'owner@north.example', password: demoPassword() }) });
  const { token } = (await signIn.json()) as { token: string };
  const filter = JSON.stringify({ fieldId: fieldId('Students', 'Studio'), tableId: schema.Studios.id, id: 1001 });
  const parameters = new URLSearchParams({ filter, sort: names, limit: '20', offset: '100' });

  const times: number[] = [];
  for (let n = -WARM_UPS; n < REPEATS; n++) {
    const started = performance.now();
    const page = await (await fetch(`${database}/tables/${schema.Students.id}?${parameters}`, { headers: { Authorization: `Bearer ${token}` } })).json();
    if ((page as unknown[]).length !== 20) throw Error('The page is not full.');
    if (n >= 0) times.push(performance.now() - started);
  }
  await server.close();
  return { what: `A page of 20 out of ${records.toLocaleString('en')} records`, unit: 'ms', values: times };
}
