import { schema } from '../app/registry/schema.ts';
import type { Fields } from '../server/database/records.ts';
import type { Content } from '../server/fill.ts';
import { fieldId, type TableKey, tableKeys } from '../server/studio/keys.ts';
import { sample } from '../server/studio/sample/sample.ts';

const STUDENTS = 1500;
/** So many students have the classes and dances of the sample data. */
const SHARE = 110;
const FAR = 100_000;
/** However large a studio is, it has no more of these. */
const few: ReadonlySet<TableKey> = new Set<TableKey>([
  'Studios',
  'Students',
  'Events',
  'Venues',
  'BackstageLocations',
  'Conversations',
  'ConversationReads',
  'Jobs',
  'Links',
  'TShirtSizes',
  'CostumeSizes',
  'ReminderAudiences',
  'FacilityLocations',
  'VolunteerInstructions',
]);

/** The sample data of studios with 1,500 students: whatever grows with the students is there for each hundred of them. */
export function largeSample(uploads: string): Content {
  const content = sample(uploads, STUDENTS);
  const copies = Array.from({ length: Math.floor(STUDENTS / SHARE) - 1 }, (_, n) => n + 1);
  const grown = tableKeys.map(key => {
    const records = content[schema[key].id] ?? [];
    const models = key === 'Users' ? records.filter(user => user[fieldId('Users', 'IsGuardian')]) : few.has(key) ? [] : records;
    return [schema[key].id, [...records, ...copies.flatMap(n => models.map(record => copy(key, record, n)))]];
  });
  return Object.fromEntries(grown);
}

/** The same for other students, with copies of its own of whatever is copied. */
function copy(key: TableKey, record: Fields, n: number): Fields {
  const fields = Object.values<{ readonly id: string; readonly to?: string }>(schema[key].fields);
  const moved = fields.flatMap(({ id, to }) => (to && record[id] ? [[id, move(to as TableKey, record[id] as number | readonly number[], n)]] : []));
  const email = key === 'Users' && { email: `${n}.${record.email}` };
  return { ...record, ...Object.fromEntries(moved), ...email, id: (record.id as number) + n * FAR };
}

function move(to: TableKey, ids: number | readonly number[], n: number): number | readonly number[] {
  if (typeof ids !== 'number') return ids.map(id => move(to, id, n) as number);
  if (to !== 'Students') return to === 'Users' || few.has(to) ? ids : ids + n * FAR;
  const place = (ids - 1001) % STUDENTS;
  return ids - place + ((place + n * SHARE) % STUDENTS);
}
