import { documentAction, gap, heading, performersOf } from './documents.ts';
import { lastNameFirst } from './names.ts';

const widths = [3, 1];

/** How many shirts of each size to order, and then whose they are. */
export const tShirtSizesPdf = documentAction('tShirtSizesPdf', {
  title: 'T-Shirt Sizes',
  url: 'TShirtSizesPDFURL',
  date: 'TShirtSizesPDFURLDate',
  content: (event, desk) => {
    const performers = performersOf(desk, event).map(performer => {
      const size = performer.Student && desk.read('Students', performer.Student).TShirtSize;
      return { name: lastNameFirst(performer), size: size ? desk.read('TShirtSizes', size) : undefined };
    });
    const sizes = new Map(performers.map(({ size }) => [size?.id, size]));
    const inOrder = [...sizes.values()].sort((a, b) => (a?.SortNumber ?? Number.POSITIVE_INFINITY) - (b?.SortNumber ?? Number.POSITIVE_INFINITY));
    return [
      { ...heading('Size', 'Shirts'), widths },
      ...inOrder.map(size => ({ cells: [size?.Name ?? 'Not known', String(performers.filter(one => one.size?.id === size?.id).length)], widths })),
      gap,
      { ...heading('Performer', 'Size'), widths },
      ...performers.map(({ name, size }) => ({ cells: [name, size?.Name ?? ''], widths })),
    ];
  },
});
