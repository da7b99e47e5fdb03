import { back } from '../../builders/actions.ts';
import { question } from '../../builders/cards.ts';
import { button } from '../../builders/library.ts';
import { centred, headline } from '../../builders/objects.ts';
import type { ScreenKey } from '../../registry/screen-keys.ts';

const notice = (key: ScreenKey, title: string, ...paragraphs: string[]) => question(key, headline(title), centred(paragraphs.join('\n\n')), button('Ok', back));

export const notices = [
  notice('eventPerformersStudentsBulkAdd', 'Adding Students to the Event', 'This may take several seconds to complete.'),
  notice(
    'eventDanceRosterReset',
    'Preparing Dance Roster',
    'We are preparing Dance Roster now. For newly created Events with Manual adding mode, this usually takes just a few seconds.',
    'For Automatic mode (when all students are added in advance) and for Event modifications this may take 1 - 5 minutes.',
  ),
];
