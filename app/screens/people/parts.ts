import type { Actions } from '../../builders/actions.ts';
import { caption, column, divider, label, picture, pressable, round, row } from '../../builders/objects.ts';
import type { Picture, Pieces } from '../../builders/pieces.ts';
import { type Phrase, type RecordOf, user, type Value } from '../../builders/sources.ts';

/** A student's name as it is kept: with one space, which doesn't break. */
export const joinedName = ({ FirstName, LastName }: Pick<RecordOf<'Students'>, 'FirstName' | 'LastName'>) => [FirstName, '\u00a0', LastName];

export const studioLogo = (logo: Value<'image'> | Picture = user.Studio.CompanyLogo) =>
  picture(logo, { width: 120, height: 120, alignSelf: 'center' }, { imageResize: 'contain' });

/** A record that opens at a tap, and beside it something else to press. */
export const openRow = (tap: Actions, image: Value<'image'> | Picture, name: Phrase, more: Phrase | undefined, right: Pieces) =>
  column(
    { marginRight: -16 },
    row(
      { paddingRight: 16 },
      pressable(
        tap,
        { flex: 1 },
        row(
          { gap: 12, minHeight: 59 },
          round(image, 40),
          column({ flex: 1, gap: 2, paddingVertical: 8 }, label(name, { multiline: false }), more ? caption(more) : []),
        ),
      ),
      right,
    ),
    { ...divider, layout: { marginLeft: 52 } },
  );
