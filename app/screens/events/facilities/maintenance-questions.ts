import { back, open, push, update } from '../../../builders/actions.ts';
import { notice, question } from '../../../builders/cards.ts';
import { colors } from '../../../builders/colors.ts';
import { editForm } from '../../../builders/form.ts';
import { input } from '../../../builders/inputs.ts';
import { button, outlined, plain } from '../../../builders/library.ts';
import { caption, centred, divider, label, row, sideBySide, when } from '../../../builders/objects.ts';
import { given, now, typed, user } from '../../../builders/sources.ts';

const [record, location] = [given('MaintenanceRecords'), given('FacilityLocations')];

export const maintenanceNote = question(
  'maintenanceNote',
  label('Enter Notes', { fontWeight: '600' }),
  // It starts with the record's notes: left empty, it would wipe them. Unchanged, it would undo what somebody else has written meanwhile.
  input('notes', { placeholder: 'Enter Text', defaultValue: record.Notes, borderColor: colors.edge, borderWidth: 1, borderRadius: 4 }),
  sideBySide(plain('Cancel', back), button('OK', [when(typed('notes').isNot(record.Notes), update(record, { Notes: [typed('notes')] })), back])),
);

const owners = location.Studio.Users.where(person => [person.IsOwner.isTrue]);
const tellOwners = push(owners, [location.FacilityLocationName, '\u00a0needs attention!'], [record.Notes], 'adminHome', location.Studio);
const toLog = open('facilityLocationsLog');

export const needsAttention = notice(
  'needsAttention',
  centred('Does this location need additional attention?\u00a0\u00a0\n\nBe sure to have included information about the issue in your notes.\n'),
  button('Send Notification', [tellOwners, toLog], { primaryColor: '@secondary' }),
  outlined('Complete Maintenance Log', toLog),
  button('Cancel', back, { primaryColor: '#e0e0e0' }),
);

export const issueAddressed = question(
  'issueAddressed',
  centred(record.LocationName, { fontWeight: '700' }),
  caption('Notes:\u00a0'),
  row({}, when(record.Notes.isEmpty, label('No notes')), label(record.Notes, {}, { flex: 1 })),
  divider,
  caption('Updating this maintenance log will mark this issue as having been addressed.'),
  editForm(record, {
    fields: [['NotesOnAddressingIssue', { multiline: true }]],
    hidden: { LoggedBy: user, FacilityLocation: location, Studio: record.Studio, AddressedAt: now },
    submit: ['UPDATE MAINTENANCE', update(record, { NeedsAttention: false }), back],
    submitLook: { backgroundColor: '@secondary' },
  }),
  outlined('Cancel', back),
);
