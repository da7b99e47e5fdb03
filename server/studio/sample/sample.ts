import { cpSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Content } from '../../fill.ts';
import { day } from './days.ts';
import { addDiaries } from './diaries.ts';
import { Draft } from './draft.ts';
import { recordTunes } from './music.ts';
import { addOffice } from './office.ts';
import { addPeople } from './people.ts';
import { drawPortraits } from './portraits.ts';
import { Random } from './random.ts';
import { writeSheets } from './sheets.ts';
import { addShows } from './shows.ts';
import { addTeaching } from './teaching.ts';
import { addWardrobe } from './wardrobe.ts';

const script = 'The Snow Queen\n\nA mirror breaks, and winter comes early.\n';

/** Two studios with one name, in the middle of their season; without students, before its begin. The same every time, but for the dates. */
export function sample(uploads: string, studentsPerStudio = 110): Content {
  cpSync(join(import.meta.dirname, 'pictures'), uploads, { recursive: true });
  writeFileSync(join(uploads, 'script.txt'), script);
  const portraits = drawPortraits(uploads);
  const music = recordTunes(uploads);
  const sheets = writeSheets(uploads);

  const draft = new Draft();
  const sizes = (table: 'TShirtSizes' | 'CostumeSizes', names: readonly string[]) =>
    names.map((Name, n) => ({ Name, id: draft.add(table, { Name, SortNumber: n + 1 }) }));
  const lists = {
    shirts: sizes('TShirtSizes', ['Youth S', 'Youth M', 'Youth L', 'Adult S', 'Adult M', 'Adult L']),
    costumes: sizes('CostumeSizes', ['Child 4', 'Child 6', 'Child 8', 'Child 10', 'Child 12', 'Adult S', 'Adult M']),
  };
  draft.add('ReminderAudiences', { Name: 'Everybody', Tag: 'ALLUSERS' });
  draft.add('ReminderAudiences', { Name: 'A class', Tag: 'CLASS' });
  draft.add('ReminderAudiences', { Name: 'An event', Tag: 'EVENT' });

  const addStudio = (code: string, Name = 'Northlight Dance Company', Active = true) =>
    draft.add('Studios', {
      Name,
      OrganizationCode: code,
      Active,
      CompanyLogo: 'logo.png',
      Address: '200 Lake Street, Evanston, IL 60201',
      Email: `hello@${code.toLowerCase()}.example`,
      FormattedPhoneNumber: '(847) 555-0100',
      Website: `https://${code.toLowerCase()}.example`,
      StartOfDanceSeason: day(-110),
      EndOfDanceSeason: day(190),
    });
  const studios = ['NORTH', 'SOUTH'].map(code => ({ code, id: addStudio(code), domain: `${code.toLowerCase()}.example` }));
  const closedStudio = addStudio('CURTAIN', 'Last Curtain Academy', false);

  for (const [n, studio] of studios.entries()) {
    const random = new Random(n + 1);
    const people = addPeople(draft, random, { ...studio, closedStudio }, portraits, lists, studentsPerStudio);
    if (!studentsPerStudio) continue;
    const { lessons, dances } = addTeaching(draft, random, studio, people, music, sheets);
    addWardrobe(draft, studio.id, dances[6]!.id);
    const event = addShows(draft, random, {
      studio: studio.id,
      people,
      lessons,
      dances,
      files: { ...sheets, script: { url: 'script.txt', filename: 'Script.txt', size: script.length } },
    });
    addOffice(draft, random, studio.id, people, lessons, event);
    addDiaries(draft, studio.id, people, lessons);
  }
  return draft.content;
}
