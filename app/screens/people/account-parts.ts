import { actionRow } from '../../builders/actionRow.ts';
import { open } from '../../builders/actions.ts';
import { colors } from '../../builders/colors.ts';
import { icon } from '../../builders/library.ts';
import { nameOf } from '../../builders/names.ts';
import { orElse, round, when } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { type Flag, type RecordOf, user } from '../../builders/sources.ts';
import { flagSwitch } from '../../builders/switches.ts';

export type Account = RecordOf<'Users'>;

/** Nobody deletes the own account here, and that of an owner only owners. */
function deletion(u: Account) {
  const bin = icon('delete', { iconColor: colors.danger, label: ['Delete ', u.FullName], onPress: open('deleteUser', 'MODAL') });
  return when(u.isNot(user), when(u.IsOwner.isFalse, bin), when(u.IsOwner.isTrue, when(user.IsOwner.isTrue, bin)));
}

export const accountRow = (u: Account, more: Pieces, right: Pieces = []) =>
  actionRow(open('userAccount'), round(orElse(u.ProfilePicture, 'noLogo'), 40), nameOf(u), more, [right, deletion(u)]);

/** A list beneath the switch that opens it. */
export const switched = (text: string, flag: Flag, ...shown: Pieces[]) => [flagSwitch(text, flag), when(flag.isTrue, ...shown)];
