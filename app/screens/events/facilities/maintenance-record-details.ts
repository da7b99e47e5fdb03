import { open } from '../../../builders/actions.ts';
import { appBar, arrowBack } from '../../../builders/bars.ts';
import { button, outlined } from '../../../builders/library.ts';
import { nameOf } from '../../../builders/names.ts';
import { captioned, detail } from '../../../builders/notes.ts';
import { headline, label, when } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given } from '../../../builders/sources.ts';
import { flagSwitch } from '../../../builders/switches.ts';

const record = given('MaintenanceRecords');
const { AddressedAt, NeedsAttention, Notes, LoggedBy } = record;

export default screen('maintenanceRecordDetails', () => ({
  top: appBar('Maintenance Record', arrowBack),
  body: [
    headline(record.LocationName),
    captioned('Date', record.DateTime.as('absoluteDatetime')),
    when(AddressedAt.isEmpty, detail('Logged by', nameOf(LoggedBy))),
    detail('Notes', [Notes]),
    when(Notes.isEmpty, label('No notes')),
    outlined('Write notes', open('maintenanceNote', 'MODAL')),
    when(
      AddressedAt.hasValue,
      captioned('Addressed', AddressedAt.as('absoluteDatetime')),
      detail('How', [record.NotesOnAddressingIssue]),
      // Whoever addresses an issue takes the place of the person who logged it.
      detail('By', nameOf(LoggedBy)),
    ),
    flagSwitch('Needs attention', NeedsAttention),
    outlined('Tell the owners', open('needsAttention', 'MODAL')),
    when(NeedsAttention.isTrue, button('Issue addressed', open('issueAddressed', 'MODAL'))),
  ],
}));
