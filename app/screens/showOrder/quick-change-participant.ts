import { back, open } from '../../builders/actions.ts';
import { appBar, arrowBack, close } from '../../builders/bars.ts';
import { colors } from '../../builders/colors.ts';
import { editForm } from '../../builders/form.ts';
import { icon, outlined } from '../../builders/library.ts';
import { nameOf } from '../../builders/names.ts';
import { captioned, detail, subject } from '../../builders/notes.ts';
import { caption, centred, column, row, section, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { given } from '../../builders/sources.ts';
import { entryName } from '../../builders/subjects.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const [entry, participant] = [given('ShowOrderEntries'), given('DanceRosterParticipants')];
const { QuickChangeSide: side, QuickChangeComments: comments, QuickChangeNextDance: next } = participant;

const box = (text: string, isHere: boolean) =>
  section(
    { backgroundColor: isHere ? '@primary' : '@background', borderColor: isHere ? '@primary' : colors.line, borderWidth: 1, borderRadius: 4 },
    { flex: 1, padding: 12 },
    centred(text, isHere ? { color: '#fff', fontWeight: '700' } : { color: colors.quiet }),
  );
/** Filled while they enter from there. */
const entersFrom = (where: 'L' | 'R', text: string) => [when(side.is(where), box(text, true)), when(side.isNot(where), box(text, false))];

const details = (key: ScreenKey, form: ScreenKey) =>
  screen(key, () => ({
    top: appBar('Quick Change', arrowBack),
    body: [
      subject(participant.Student.Headshot, nameOf(participant), centred(entryName(entry))),
      detail('Next dance', [next]),
      when(
        side.isEmpty,
        when(participant.HasQuickChange.isTrue, caption('The line-up says nothing about the side from which they enter.')),
        when(participant.HasQuickChange.isFalse, caption('No quick change is known after this dance.')),
      ),
      when(side.hasValue, column({ gap: 4 }, caption('Enters the next dance from'), row({}, entersFrom('L', 'Stage left'), entersFrom('R', 'Stage right')))),
      when(comments.isEmpty, outlined('Add a comment', open(form))),
      when(comments.hasValue, row({}, column({ flex: 1 }, captioned('Comments', comments)), icon('edit', { label: 'Edit comment', onPress: open(form) }))),
    ],
  }));

const commentForm = (key: ScreenKey) =>
  screen(key, () => ({
    statusBar: 'hidden',
    top: appBar('Quick Change Comment', close),
    body: editForm(participant, { fields: [['QuickChangeComments', { multiline: true }]], submit: ['SAVE CHANGES', back] }),
  }));

export const participantDetails = [
  details('quickChangeParticipantDetail', 'eventF10QuickChangeComment'),
  commentForm('eventF10QuickChangeComment'),
  details('quickChangeParticipantDetail2', 'eventV9QuickChangeComment'),
  commentForm('eventV9QuickChangeComment'),
];
