import type { Actions } from '../../builders/actions.ts';
import { colors } from '../../builders/colors.ts';
import { icon } from '../../builders/library.ts';
import { list, simpleList } from '../../builders/lists.ts';
import { pill } from '../../builders/notes.ts';
import { caption, column, divider, heading, label, row, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { given, type RecordOf } from '../../builders/sources.ts';
import { studentLine } from '../../builders/subjects.ts';

const dance = given('Dances');
/** Who performs. A tap puts them into the line-up. */
export const performers = (lineUp?: Actions): Pieces => [
  heading(dance.Students.counted('performer', 'performers')),
  simpleList(dance.Students, {
    by: student => student.FirstName,
    paged: true,
    each: student => ({ ...studentLine(student), tap: lineUp, right: lineUp && { icon: 'playlist-add' } }),
    quiet: true,
    empty: 'No performers so far',
  }),
];

const place = ({ OrderNumber, NameOfStudent, StageLeft, StageRight, OnStageStart, Wing, Notes }: RecordOf<'LineUpEntries'>, right: Pieces) =>
  row(
    { gap: 12, alignItems: 'flex-start', paddingTop: 8 },
    label(OrderNumber.grouped, { fontWeight: '600' }, { minWidth: 28 }),
    column(
      { flex: 1, gap: 2 },
      row({}, label(NameOfStudent, {}, { flex: 1 }), right),
      row(
        { flexWrap: 'wrap', gap: 8 },
        when(StageRight.isTrue, caption('Stage right')),
        when(StageLeft.isTrue, caption('Stage left')),
        when(OnStageStart.isTrue, caption('Starts on stage')),
        when(Wing.hasValue, caption(['Wing ', Wing.grouped])),
      ),
      when(Notes.hasValue, caption(Notes)),
      { ...divider, layout: { marginTop: 8, marginRight: -16 } },
    ),
  );

/** In which order they come on, and from where. */
export const lineUp = (edit?: Actions): Pieces => [
  row(
    { marginTop: 8 },
    { ...heading('Line-up'), layout: { flex: 1 } },
    when(dance.LineupComplete.isTrue, pill('Complete', colors.active)),
    when(dance.LineupComplete.isFalse, pill('Not complete', colors.draft)),
  ),
  when(dance.LineUpEntries.count.is(0), caption('Nobody is lined up so far')),
  list(dance.LineUpEntries, { by: entry => entry.OrderNumber, gap: 0, tap: edit, each: entry => place(entry, edit ? icon('edit', { iconSize: 20 }) : []) }),
];
