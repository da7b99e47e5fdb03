import type { Table } from '../paper/paper.ts';
import { documentAction, performersOf } from './documents.ts';
import { lastNameFirst } from './names.ts';

const LAST = Number.POSITIVE_INFINITY;

/** How many shirts of each size to order, and then whose they are. */
export const tShirtSizesPdf = documentAction('tShirtSizesPdf', {
  title: 'T-Shirt Sizes',
  url: 'TShirtSizesPDFURL',
  date: 'TShirtSizesPDFURLDate',
  content: (event, desk) => {
    const sizeOf = (student: number | null): number | null => student && desk.read('Students', student).TShirtSize;
    const wearers = performersOf(desk, event).map(performer => ({ name: lastNameFirst(performer), size: sizeOf(performer.Student) }));
    const sizes = [...Map.groupBy(wearers, ({ size }) => size)]
      .map(([id, { length }]) => ({ id, length, size: id ? desk.read('TShirtSizes', id) : undefined }))
      .sort((a, b) => (a.size?.SortNumber ?? LAST) - (b.size?.SortNumber ?? LAST));
    const names = new Map(sizes.map(({ id, size }) => [id, size?.Name ?? 'Not known']));
    const order: Table = { columns: { Size: 1, Shirts: 4 }, rows: sizes.map(({ id, length }) => [names.get(id)!, String(length)]) };
    const whose: Table = { columns: { Performer: 3, Size: 2 }, rows: wearers.map(({ name, size }) => [name, names.get(size)!]) };
    return [order, whose];
  },
});
