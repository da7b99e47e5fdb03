import type { Values } from './keys.ts';

/** A dance in its place in the show. */
interface Entry {
  readonly Dance?: number | null;
  readonly DanceName?: string | null;
  readonly IntermissionAfter?: boolean | null;
}
/** A student on the roster of a dance. */
interface Participant {
  readonly Dance?: number | null;
  readonly Student?: number | null;
  readonly LastName?: string | null;
}
/** Where somebody stands in the line-up of a dance. */
export interface Place {
  readonly NameOfStudent?: string | null;
  readonly StageLeft?: boolean | null;
  readonly StageRight?: boolean | null;
}

/** How an event says that its quick changes have been looked for. */
export const searched = {
  QuickChangeSearchFlag: true,
  QuickChangeSearchRunning: true,
  QuickChangeStarted: true,
  QuickChangeResultsReady: true,
  QuickChangeStatus: 'SEARCHING',
};
export const noQuickChange = { HasQuickChange: false, QuickChangeNextDance: null, QuickChangeOrder: null, QuickChangeSide: null };

/** From where somebody enters, if the line-up leaves no doubt: it knows people by their names alone. */
export function sideIn(lineUp: readonly Place[], name: string): 'L' | 'R' | null {
  const places = lineUp.filter(({ NameOfStudent }) => NameOfStudent === name);
  const [left, right] = [places.some(({ StageLeft }) => StageLeft), places.some(({ StageRight }) => StageRight)];
  return left === right ? null : left ? 'L' : 'R';
}

/**
 * Who has to be in another costume by the next dance: whoever is on the roster of both, unless an intermission lies between them.
 * For each entry of a show order it tells how many that are, and for each participant what is to know. Of a dance that stands twice the
 * participants keep their first quick change, since a roster names them once.
 */
export function findQuickChanges(
  entries: readonly Entry[],
  participants: readonly Participant[],
  sideOf: (student: number, dance: number) => 'L' | 'R' | null,
): { readonly quantities: readonly number[]; readonly changes: readonly Values<'DanceRosterParticipants'>[] } {
  // Without those whose dance or who themselves are gone.
  const rosters = Map.groupBy(
    participants.filter(({ Dance, Student }) => Dance && Student),
    ({ Dance }) => Dance,
  );
  const nextOf = new Map<Participant, Entry>();
  const quantities = entries.map(({ Dance, IntermissionAfter }, n) => {
    const next = entries[n + 1];
    if (!next || IntermissionAfter || next.Dance === Dance) return 0;
    const needed = new Set(rosters.get(next.Dance)?.map(({ Student }) => Student));
    const changing = (rosters.get(Dance) ?? []).filter(({ Student }) => needed.has(Student));
    for (const participant of changing) if (!nextOf.has(participant)) nextOf.set(participant, next);
    return changing.length;
  });

  const places = new Map<Participant, number>();
  for (const roster of rosters.values()) {
    const changing = roster.filter(participant => nextOf.has(participant));
    for (const [n, participant] of changing.toSorted((a, b) => (a.LastName ?? '').localeCompare(b.LastName ?? '')).entries()) places.set(participant, n + 1);
  }
  const changes = participants.map(participant => {
    const next = nextOf.get(participant);
    if (!next) return noQuickChange;
    const QuickChangeSide = sideOf(participant.Student!, next.Dance!);
    return { HasQuickChange: true, QuickChangeNextDance: next.DanceName, QuickChangeOrder: places.get(participant), QuickChangeSide };
  });
  return { quantities, changes };
}
