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

/** What admins do with an account, but with an owner's only owners. */
export const inHand = (u: Account, ...pieces: Pieces[]) => [when(u.IsOwner.isFalse, ...pieces), when(u.IsOwner.isTrue, when(user.IsOwner.isTrue, ...pieces))];

/** Nobody deletes the own account here. */
const deletion = (u: Account) =>
  when(u.isNot(user), inHand(u, icon('delete', { iconColor: colors.danger, label: ['Delete ', u.FullName], onPress: open('deleteUser', 'MODAL') })));

export const accountRow = (u: Account, more: Pieces, right: Pieces = []) =>
  actionRow(open('userAccount'), round(orElse(u.ProfilePicture, 'noLogo'), 40), nameOf(u), more, [right, deletion(u)]);

/** A list beneath the switch that opens it. */
export const switched = (text: string, flag: Flag, ...shown: Pieces[]) => [flagSwitch(text, flag), when(flag.isTrue, ...shown)];
