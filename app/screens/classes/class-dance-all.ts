import { type Action, back, run } from '../../builders/actions.ts';
import { question } from '../../builders/cards.ts';
import { button, outlined } from '../../builders/library.ts';
import { info } from '../../builders/notes.ts';
import { headline, label } from '../../builders/objects.ts';
import type { Pieces } from '../../builders/pieces.ts';
import { given } from '../../builders/sources.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const ids = { class: given('Classes').ID, dance: given('Dances').ID };

const allStudents = (key: ScreenKey, link: string, add: string, change: Action, ...notice: Pieces[]) =>
  question(
    key,
    headline(`${link} all students?`),
    label('Please be patient, this process may take several seconds before completed.'),
    button(`${add} All Students`, [change, back]),
    outlined('Back', back),
    notice,
  );

export const classDanceAddAll = allStudents('classDanceAddAll', 'Link', 'Add', run('linkClassStudents', ids));
export const classDanceRemoveAll = allStudents(
  'classDanceRemoveAll',
  'Unlink',
  'Remove',
  run('unlinkClassStudents', ids),
  info('Attention: when you remove students from a dance, they will be unlinked from THIS dance in ALL classes.'),
);
