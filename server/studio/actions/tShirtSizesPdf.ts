import { action } from '../action.ts';
import { staff } from '../rules/who.ts';
import { gap, heading, makeDocument } from './documents.ts';

const widths = [3, 1];

/** How many shirts of each size to order, and then whose they are. */
export const tShirtSizesPdf = action('tShirtSizesPdf', staff, (inputs, desk) => {
  const event = desk.named('Events', inputs.event);
  const performers = desk.of('EventPerformers', 'Event', event.id, 'LastName').map(({ FirstName, LastName, Student }) => {
    const size = Student && desk.read('Students', Student).TShirtSize;
    return { name: `${LastName ?? ''}, ${FirstName ?? ''}`, size: size ? desk.read('TShirtSizes', size) : undefined };
  });
  const sizes = new Map(performers.map(({ size }) => [size?.id, size]));
  const inOrder = [...sizes.values()].sort((a, b) => (a?.SortNumber ?? Number.POSITIVE_INFINITY) - (b?.SortNumber ?? Number.POSITIVE_INFINITY));
  makeDocument(desk, {
    title: 'T-Shirt Sizes',
    event,
    start: inputs.start,
    url: 'TShirtSizesPDFURL',
    date: 'TShirtSizesPDFURLDate',
    follower: { key: 'Users', id: desk.named('Users', inputs.user).id },
    content: [
      { ...heading('Size', 'Shirts'), widths },
      ...inOrder.map(size => ({ cells: [size?.Name ?? 'Not known', String(performers.filter(one => one.size?.id === size?.id).length)], widths })),
      gap,
      { ...heading('Performer', 'Size'), widths },
      ...performers.map(({ name, size }) => ({ cells: [name, size?.Name ?? ''], widths })),
    ],
  });
});
