import type { FieldKey, TableKey } from './keys.ts';

const goes = 'goes';
/** Of performers who have no room any more. */
export const unassigned = { AssignedLocation: null, LocationAssigned: null };

/**
 * What becomes of the records that a deleted one was linked with, by its relation: they go too, or lose these values.
 * Those that aren't named stay, without the link.
 */
export const deletions: { readonly [K in TableKey]?: { readonly [relation in FieldKey<K>]?: 'goes' | { readonly [field: string]: null } } } = {
  Events: {
    EventPerformers: goes,
    DanceRosterParticipants: goes,
    ShowOrderEntries: goes,
    Documents: goes,
    EventStaff: goes,
    VolunteerInstructions: goes,
    Reminders: goes,
    Messages: goes,
    NoteEntries: goes,
    // The calendar keeps the day, and lets people delete it now.
    CalendarItem: { CreatedFromEvent: null },
    CalendarItems: { CreatedFromEvent: null },
  },
  Venues: { BackstageLocations: goes },
  BackstageLocations: { EventPerformers: unassigned, LocationAssignments: goes },
  Classes: { NoteEntries: goes, Reminders: goes },
  Dances: { LineUpEntries: goes, ChoreographyNoteEntries: goes, ShowOrderEntries: { Dance: null }, DanceRosterParticipants: { Dance: null } },
  // What they do in coming shows goes, too: `upkeep/students.ts`.
  Students: { NoteEntries: goes, HealthLogEntries: goes, ProgressReports: goes },
  Conversations: { Messages: goes, ConversationReads: goes },
  Users: { ConversationReads: goes },
};
