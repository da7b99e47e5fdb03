import { schema } from '../../../app/registry/schema.ts';
import type { DataRecord } from '../../database/records.ts';
import { always, any, named, type Sql, sql } from '../../database/sql.ts';
import { type FieldKey, fieldId, type TableKey } from '../keys.ts';

/** Through which of its fields a record belongs to a studio, directly or through the record named there. */
const homes: { readonly [K in TableKey]: readonly FieldKey<K>[] | 'everyone' } = {
  Users: ['Studio'],
  Studios: [],
  Classes: ['Studio'],
  Students: ['Studio'],
  TShirtSizes: 'everyone',
  CostumeSizes: 'everyone',
  LocationAssignments: ['BackstageLocation'],
  Dances: ['Studio'],
  Costumes: ['Studio', 'Dance'],
  Props: ['Studio', 'Dance'],
  LineUpEntries: ['Dance'],
  ChoreographyNoteEntries: ['Studio', 'Dance'],
  Events: ['Studio'],
  Venues: ['Studio'],
  BackstageLocations: ['Studio', 'Venue'],
  Documents: ['Studio', 'Event'],
  Jobs: ['Studio', 'Event'],
  EventPerformers: ['Event'],
  DanceRosterParticipants: ['Event'],
  ShowOrderEntries: ['Studio', 'Event'],
  EventStaff: ['Studio', 'Event'],
  VolunteerInstructions: ['Studio', 'Event'],
  Messages: ['Studio', 'Conversation', 'Event'],
  Conversations: ['Studio'],
  ConversationReads: ['Conversation'],
  CalendarItems: ['Studio', 'Event'],
  Reminders: ['Studio', 'Event', 'Class'],
  ReminderAudiences: 'everyone',
  Links: ['Studio', 'ShownStudio'],
  NoteEntries: ['Studio', 'Class', 'Student', 'Dance', 'Event'],
  AttendanceRecords: ['Studio', 'Class', 'Student'],
  ProgressReports: ['Studio', 'Class', 'Student'],
  HealthLogEntries: ['Student'],
  FacilityLocations: ['Studio'],
  MaintenanceRecords: ['Studio', 'FacilityLocation'],
};

/** The rows of the account's own studio, and the account itself. */
export function atHome(key: TableKey, account: DataRecord): Sql {
  const studio = account[fieldId('Users', 'Studio')] as number | null;
  if (key === 'Studios') return sql`id = ${studio}`;
  const home: 'everyone' | readonly string[] = homes[key];
  if (home === 'everyone') return always;
  const fields = schema[key].fields as { readonly [key: string]: { readonly id: string; readonly to?: TableKey } };
  const ways = home.map(field => {
    const { id, to } = fields[field]!;
    return to === 'Studios' ? sql`${named(id)} = ${studio}` : sql`${named(id)} IN (SELECT id FROM ${named(schema[to!].id)} WHERE ${atHome(to!, account)})`;
  });
  return any(key === 'Users' ? [...ways, sql`id = ${account.id}`] : ways);
}
