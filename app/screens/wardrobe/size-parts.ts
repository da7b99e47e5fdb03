import { open } from '../../builders/actions.ts';
import { colors } from '../../builders/colors.ts';
import { icon } from '../../builders/library.ts';
import { list, type Query } from '../../builders/lists.ts';
import { column, label, row, section, underline, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import type { Amount, List, Phrase, RecordOf } from '../../builders/sources.ts';

type Sizes = 'TShirtSizes' | 'CostumeSizes';

/** Each size with how many wear it. */
export const totals = <T extends Sizes>(sizes: T | List<T>, wearers: (size: RecordOf<T>) => Amount, query?: Pick<Query<T>, 'paged'>) =>
  list(sizes, {
    ...query,
    by: size => (size as RecordOf<Sizes>).SortNumber,
    columns: 2,
    each: size =>
      section(
        { borderColor: colors.line, borderWidth: 1, borderRadius: 4 },
        { padding: 12 },
        label([(size as RecordOf<Sizes>).Name, '\u00a0-\u00a0', wearers(size).grouped]),
      ),
  });

/** Somebody, what is known of their sizes, and the way to correct that. */
export const wearer = (name: Phrase, student: RecordOf<'Students'>, ...sizes: Pieces[]) =>
  column(
    {},
    row(
      { paddingVertical: 8 },
      column({ flex: 1, gap: 4 }, label(name, { fontWeight: '600' }), sizes),
      // Who has left the studio still stands in the list of a show.
      when(student.ID.hasValue, icon('edit', { label: ['Edit ', name].flat(), onPress: open('performerMeasurements', 'PUSH', student) })),
    ),
    underline(),
  );
