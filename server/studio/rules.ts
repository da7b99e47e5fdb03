import { all, any } from '../database/sql.ts';
import { enforce, type RuleTable } from './rules/enforce.ts';
import {
  admins,
  anyOf,
  assistants,
  byKind,
  crew,
  forOthers,
  guardians,
  hasA,
  is,
  nobody,
  otherwise,
  owners,
  participants,
  staff,
  studio,
  themselves,
  whoeverBelongs,
} from './rules/who.ts';

const flags = ['Approved', 'IsAdmin', 'IsStaff', 'IsAssistant', 'IsGuardian', 'IsStudent', 'IsClient', 'IsPortalUser'] as const;
/** Who decides what an account may do: of an owner's only owners, or an admin could lock them out of their own studio. */
const deciders = { ...byKind([is('Users', 'IsOwner'), owners], [otherwise, admins]), name: 'owners (or admins, unless it is an owner)' };
const rights = Object.fromEntries([...flags, 'HiddenFromClientList', 'PreviewAccess'].map(flag => [flag, forOthers(deciders)]));

const ofAStudent = hasA('NoteEntries', 'Student');
const forInstructors = is('NoteEntries', 'InstructorNote');
const ofAClass = any([hasA('NoteEntries', 'Class'), is('NoteEntries', 'ClassNote'), is('NoteEntries', 'AssistantNote')]);
const inAConversation = hasA('Messages', 'Conversation');
const inAnOpenChat = is('Messages', 'EventChatMessage');
const onABoard = any([hasA('Messages', 'Event'), inAnOpenChat, is('Messages', 'GroupMessage'), is('Messages', 'VolunteerMessage')]);

/**
 * Who reads and who writes what, always within the own studio (`rules/homes.ts`). What the server adds to a write stands in
 * `rules/completed.ts`, what goes with a deleted record in `deletions.ts`.
 */
const table: RuleTable = {
  Users: {
    read: anyOf(themselves(), studio),
    open: ['FirstName', 'LastName', 'FullName', 'ProfilePicture', 'Studio', ...flags, 'IsOwner', 'IsEventStaff'],
    readRest: anyOf(themselves(), crew),
    write: themselves(),
    delete: anyOf(themselves(), deciders),
    writeFields: {
      ...rights,
      IsOwner: forOthers(owners),
      IsEventStaff: staff,
      // Whoever signs up for the portal reaches less than others.
      IsPortalUser: byKind([is('Users', 'IsPortalUser'), anyOf(themselves(), deciders)], [otherwise, forOthers(deciders)]),
      CompanyCode: anyOf(themselves(), deciders),
      Students: admins,
      SelectedStudent: anyOf(themselves(), admins),
      // Those who take part in a conversation add others there.
      Conversations: nobody,
    },
  },
  Studios: {
    read: whoeverBelongs,
    foundBy: 'OrganizationCode',
    open: ['Name', 'OrganizationCode', 'CompanyLogo'],
    readRest: whoeverBelongs,
    write: admins,
    add: nobody,
    delete: nobody,
    // A studio that isn't active lets nobody in, its owners neither.
    writeFields: { Active: nobody },
  },

  // For which classes somebody was recommended only the student tells.
  Classes: { read: studio, readFields: { PlacementStudents: nobody, RecommendedStudents: nobody }, write: staff },
  Dances: { read: studio, write: staff },
  LineUpEntries: { read: studio, write: staff },
  ChoreographyNoteEntries: { read: studio, write: staff },
  Costumes: { read: studio, write: staff },
  Props: { read: studio, write: staff, writeFields: { AdditionalDetails: crew, BackstageLocation: crew } },

  Students: {
    read: studio,
    open: ['FirstName', 'LastName', 'Name', 'Headshot', 'InactiveStudent', 'Classes', 'Dances', 'Events', 'Studio'],
    readRest: anyOf(crew, assistants, guardians()),
    write: staff,
    delete: admins,
    writeFields: { Users: admins, SelectingUsers: admins },
  },
  TShirtSizes: { read: studio, write: nobody },
  CostumeSizes: { read: studio, write: nobody },
  ReminderAudiences: { read: studio, write: nobody },

  // The document has the sizes of all children.
  Events: { read: studio, readFields: { TShirtSizesPDFURL: crew }, write: staff, delete: nobody },
  Venues: { read: studio, write: staff, delete: nobody },
  BackstageLocations: { read: studio, write: staff },
  FacilityLocations: { read: studio, write: staff },
  MaintenanceRecords: { read: studio, write: staff },
  Documents: { read: studio, write: staff },
  EventStaff: { read: studio, write: staff, single: ['Event', 'User'] },
  VolunteerInstructions: { read: studio, write: staff },
  CalendarItems: { read: studio, write: staff },
  // How they end the server writes.
  Jobs: { read: staff, write: nobody, add: staff, delete: staff },
  EventPerformers: {
    read: studio,
    write: nobody,
    writeFields: {
      AssignedLocation: staff,
      LocationAssigned: staff,
      CheckedIn: crew,
      CheckinTime: crew,
      CheckedOut: crew,
      CheckoutTime: crew,
      TakenBack: crew,
    },
  },
  DanceRosterParticipants: { read: studio, write: staff, writeFields: { QuickChangeComments: crew } },
  // The crew notes what happens at a dance, and leaves it in its place.
  ShowOrderEntries: {
    read: studio,
    write: crew,
    add: staff,
    delete: staff,
    writeFields: { OrderNumber: staff, DanceName: staff, Dance: staff, Event: staff },
  },

  Messages: {
    read: byKind([inAConversation, participants('Messages', 'Conversation')], [inAnOpenChat, studio], [otherwise, staff]),
    write: nobody,
    // What stood on a board too would seem to come from staff.
    add: byKind([all([inAConversation, onABoard]), nobody], [inAConversation, participants('Messages', 'Conversation')], [otherwise, staff]),
    delete: themselves('Messages', 'Sender'),
  },
  Conversations: { read: participants(), write: participants() },
  ConversationReads: { read: themselves('ConversationReads', 'Reader'), write: themselves('ConversationReads', 'Reader') },
  Reminders: { read: studio, write: admins, writeFields: { SentAt: nobody } },
  Links: { read: studio, write: admins },

  NoteEntries: {
    read: byKind(
      [ofAStudent, anyOf(staff, guardians('NoteEntries', 'Student'))],
      [forInstructors, staff],
      [ofAClass, anyOf(staff, assistants)],
      [otherwise, studio],
    ),
    write: byKind([ofAStudent, staff], [any([forInstructors, ofAClass]), admins], [otherwise, crew]),
  },
  AttendanceRecords: { read: anyOf(staff, assistants), write: anyOf(staff, assistants) },
  ProgressReports: { read: staff, write: staff },
  HealthLogEntries: { read: admins, write: admins },
  LocationAssignments: { read: studio, write: nobody },
};

/** They send pushes, to people of their studio. */
const pushers = anyOf(crew, assistants);

export const rules = enforce(table, pushers);
