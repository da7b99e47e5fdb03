import type { TableDefinition } from '../lib/definition/app.ts';

const text = { type: 'text' } as const;

export const tables = {
  dances: {
    fields: {
      name: text,
      notes: text,
      length: { type: 'number' },
      start: { type: 'date' },
      day: { type: 'dateOnly' },
      venue: { type: { type: 'belongsTo', tableId: 'venues' } },
      picture: { type: 'image' },
      plan: { type: 'file' },
      place: { type: 'location' },
      active: { type: 'boolean' },
      cast: { type: { type: 'manyToMany', tableId: 'students' } },
    },
  },
  venues: { fields: { name: text } },
  students: { fields: { name: text, cast: { type: { type: 'manyToMany', tableId: 'dances' } } } },
  nobody: { fields: { name: text } },
  /** Whoever asks for them waits in vain. */
  late: { fields: { name: text } },
  /** Whoever asks for them is refused. */
  lost: { fields: { name: text } },
} satisfies { readonly [id: string]: TableDefinition };
