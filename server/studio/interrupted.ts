import { schema } from '../../app/registry/schema.ts';
import { named, sql } from '../database/sql.ts';
import type { Services } from '../services.ts';
import { steps } from './actions/documents.ts';
import { type FieldKey, fieldId, type TableKey, type Values } from './keys.ts';
import { StudioRecords } from './studioRecords.ts';

function fail<K extends TableKey>({ database, records }: Services, key: K, field: FieldKey<K>, running: string | number, failed: Values<K>) {
  const left = database.all(sql`SELECT id FROM ${named(schema[key].id)} WHERE ${named(fieldId(key, field))} = ${running}`);
  for (const { id } of left) new StudioRecords(records).change(key, id as number, failed);
}

/** What the server was doing for people when it was stopped has failed. Those who follow it there would wait for ever. */
export function failInterrupted(services: Services) {
  fail(services, 'Events', 'PDFFlowStep', steps.RUNNING, { PDFFlowStep: steps.READY });
  fail(services, 'Users', 'FlowStep', steps.RUNNING, { FlowStep: steps.READY });
  fail(services, 'Jobs', 'Status', 'In Progress', { Status: 'Failed', Count: 0 });
}
