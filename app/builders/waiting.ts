import { all, ownStudio, user } from './sources.ts';

/** The accounts that whoever is signed in may let into the studio. Those of owners wait for an owner. */
export const waiting = all('Users')
  .where(u => [ownStudio(u), u.Approved.isFalse])
  .where(u => [[u.IsOwner.isFalse], [u.IsOwner.is(user.IsOwner)]]);
