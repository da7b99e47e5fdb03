import { countedProp, documentAction, showOrderOf, sideOf } from './documents.ts';

/** Each with one full stop, whether somebody has typed it or not. */
const sentences = (...texts: readonly (string | undefined)[]) => texts.flatMap(text => (text ? (/[.!?…]\s*$/.test(text) ? text : `${text}.`) : [])).join(' ');

/** What stands where, dance by dance. Dances that need nothing are left out. */
export const propsPdf = documentAction('propsPdf', {
  title: 'Event Props',
  url: 'PropsPDFURL',
  date: 'PropsPDFURLDate',
  content: (event, desk) =>
    showOrderOf(desk, event).flatMap(({ entry, dance, heading }) => {
      const props = dance ? desk.of('Props', 'Dance', dance.id, 'BackstageLocation') : [];
      if (!props.length && !entry.PropNotes) return [];
      const things = props.map(prop => [sideOf(prop), sentences(countedProp(prop), prop.Comment, prop.AdditionalDetails)] as const);
      return { heading, notes: [...things, ['Notes', entry.PropNotes]] };
    }),
});
