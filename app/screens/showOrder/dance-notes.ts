import { create, open, remove } from '../../builders/actions.ts';
import { appBar, arrowBack } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { input } from '../../builders/inputs.ts';
import { icon } from '../../builders/library.ts';
import { list, nothing, simpleList } from '../../builders/lists.ts';
import { pill } from '../../builders/notes.ts';
import { caption, column, heading, label, pressable, row, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given, type RecordOf, typed, user } from '../../builders/sources.ts';
import { entryName, eventHead } from '../../builders/subjects.ts';

const [event, entry] = [given('Events'), given('ShowOrderEntries')];

const noteLine = ({ Note1, AuthorRecipientUser: author, CreatedAt }: RecordOf<'NoteEntries'>) => ({
  title: Note1,
  titleRows: 0,
  text: ['Added by\u00a0', author.FullName, '\u00a0on\u00a0', CreatedAt.as('absoluteDatetime')],
});

const add = create('NoteEntries', {
  Note1: [typed('note')],
  DanceNote: true,
  AuthorRecipientUser: user,
  ShowOrderEntry: entry,
  Event: event,
  Studio: user.Studio,
});

export const danceNotes = screen('danceNotes', () => ({
  top: appBar('Dance Notes', arrowBack),
  body: [
    label(entryName(entry), { fontSize: 20, fontWeight: '700' }),
    row(
      {},
      input('note', { placeholder: 'add note..', borderColor: colors.edge, borderWidth: 1, borderRadius: 4 }, { flex: 1 }),
      icon('add-circle', { label: 'Add note', onPress: add }),
    ),
    simpleList(entry.NoteEntries, {
      paged: true,
      // The rest of a long note stands in the notes of the event.
      each: note => ({ ...noteLine(note), titleRows: 3, right: { icon: 'delete', iconColor: '#ff8848', onPress: remove(note) } }),
    }),
  ],
}));

const { NoteEntries: notes, ShowOrderEntries: entries } = event;
const [danceNotesOnly, otherNotes] = [notes.where(note => [note.DanceNote.isTrue]), notes.where(note => [note.DanceNote.isFalse])];
/** Their dance has left the order since. */
const leftOver = danceNotesOnly.where(note => [note.ShowOrderEntry.ID.isEmpty]);

export const eventDanceNotesList = screen('eventDanceNotesList', () => ({
  top: appBar('Notes', arrowBack),
  body: [
    eventHead(
      event,
      caption(notes.counted('note', 'notes')),
      when(event.ShowOrderStepDone.isTrue, column({ alignItems: 'center', marginTop: 4 }, pill('Show order finished', colors.active))),
    ),
    when(entries.count.is(0), nothing('No dances in the show order so far')),
    when(notes.count.is(0), when(entries.count.over(0), caption('No notes so far. Tap a dance to write the first one.'))),
    when(notes.count.over(0), heading(['Dance notes: ', danceNotesOnly.count.grouped])),
    list(entries, {
      by: one => one.OrderNumber,
      gap: 0,
      each: one => [
        pressable(open('danceNotes'), {}, row({ minHeight: 48 }, label(entryName(one), { fontWeight: '600' }, { flex: 1 }), icon('edit-note'))),
        simpleList(one.NoteEntries, { called: 'written', where: note => [note.DanceNote.isTrue], each: noteLine }),
      ],
    }),
    when(leftOver.count.over(0), simpleList(leftOver, { called: 'left over', header: 'No longer in the show order', each: noteLine })),
    when(notes.count.over(0), heading(['Other notes: ', otherNotes.count.grouped])),
    simpleList(otherNotes, { called: 'others', paged: true, each: noteLine }),
  ],
}));
