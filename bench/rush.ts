import { datasourceId } from '../app/registry/datasource.ts';
import { schema } from '../app/registry/schema.ts';
import { demoPassword } from '../server/studio/sample/accounts.ts';
import { startStudio } from '../server/studio/start.ts';
import { ask } from '../server/testClient.ts';
import type { Measurement } from './measurement.ts';

const PEOPLE = 60;

/** The evening of the show: many sign in at once, while somebody else looks through the students. */
export async function benchRush(): Promise<Measurement> {
  const server = await startStudio({ port: 0, data: undefined });
  const database = `${server.url}/databases/${datasourceId}`;
  const signIn = () => ask(`${database}/sessions`, { email: 'owner@north.example', password: demoPassword() });
  const { token } = (await signIn()).data;

  let isOver = false;
  const rush = Promise.all(Array.from({ length: PEOPLE }, signIn)).then(() => (isOver = true));
  const look = async () => {
    const started = performance.now();
    await ask(`${database}/tables/${schema.Students.id}?limit=20`, undefined, { token });
    return performance.now() - started;
  };
  const waits: Promise<number>[] = [];
  // Nobody waits with a request until others have their answer.
  while (!isOver) {
    waits.push(look());
    await new Promise(resolve => setTimeout(resolve, 20));
  }
  await rush;
  const values = await Promise.all(waits);
  await server.close();
  return { what: `A page of students while ${PEOPLE} people sign in`, unit: 'ms', values, aim: 'at most 50' };
}
