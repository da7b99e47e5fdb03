import type { Place } from '../findQuickChanges.ts';
import type { Values } from '../keys.ts';
import { at } from './days.ts';
import type { Draft } from './draft.ts';
import type { Person } from './families.ts';
import { joined } from './names.ts';
import type { People } from './people.ts';
import type { Random } from './random.ts';
import type { writeSheets } from './sheets.ts';

export interface Lesson {
  readonly id: number;
  readonly name: string;
  readonly teacher: Person;
  readonly students: readonly Person[];
}
export interface Dance {
  readonly id: number;
  readonly name: string;
  readonly lesson: Lesson;
  readonly students: readonly Person[];
  readonly lineUp: readonly Place[];
}
export interface File {
  readonly url: string;
  readonly filename: string;
  readonly size: number;
}

const timetable = [
  ['Acro Level 2', 'Tuesday', '6:15 PM', 60, 'chiffon.jpg'],
  ['Adult Tap', 'Thursday', '7:30 PM', 75, 'black.jpg'],
  ['Ballet III', 'Monday', '5:00 PM', 90, 'tulle.jpg'],
  ['Broadway Kids', 'Saturday', '10:00 AM', 60, 'gold.jpg'],
  ['Company Jazz, Seniors and Apprentices', 'Monday, Wednesday', '6:30 PM', 90, 'velvet.jpg'],
  ['Contemporary Teens', 'Friday', '4:45 PM', 75, 'satin.jpg'],
  ['Creative Movement', 'Saturday', '9:00 AM', 45, null],
  ['Hip Hop Juniors', 'Wednesday', '5:15 PM', 60, 'sun.jpg'],
  ['Lyrical I', 'Tuesday', '4:30 PM', 60, 'chiffon.jpg'],
  ['Musical Theater', 'Friday', '6:15 PM', 60, 'gold.jpg'],
  ['Pointe Preparatory', 'Thursday', '5:45 PM', 60, 'tulle.jpg'],
  ['Stretch and Conditioning', 'Sunday', '4:00 PM', 60, null],
  ['Tap I', 'Wednesday', '4:15 PM', 45, 'black.jpg'],
  ['Tiny Twirlers', 'Saturday', '11:00 AM', 45, null],
] as const;

const repertoire = [
  ['Snowfall', 'Snow Waltz', 'tulle.jpg', 'White tulle, silver bodice'],
  ['Midnight Express', 'Tap Strut', 'black.jpg', 'Black suit, red tie'],
  ['The Mirror Lake', 'Evening Lyrical', 'satin.jpg', 'Blue satin slip dress'],
  ['Sugar and Brass', 'Tap Strut', 'gold.jpg', 'Gold sequin jacket'],
  ['Ember', 'Evening Lyrical', 'sun.jpg', 'Orange chiffon, bare feet'],
  ['Paper Boats', 'Snow Waltz', 'chiffon.jpg', 'Sailor dress, white socks'],
  ['The Court of the Snow Queen and Her Seven Winter Winds', 'Snow Waltz', 'velvet.jpg', 'Velvet coat, crown, fur trim'],
  ['City Lights', 'Tap Strut', null, 'Own black clothes'],
  ['First Frost', 'Evening Lyrical', 'satin.jpg', 'Pale blue leotard'],
  ['Curtain Call', 'Tap Strut', 'velvet.jpg', 'Everybody in the last costume'],
] as const;
/** Of this one everything is known. */
const COMPLETE = 6;
const everything = ({ tech, cues, steps, program }: ReturnType<typeof writeSheets>): Values<'Dances'> => ({
  MusicTitle2: 'Wind Bells',
  MusicTitle3: 'Evening Lyrical (last minute)',
  VideoLink: 'https://videos.example/winter-winds',
  VideoUpload: steps,
  MiscellaneousFile: program,
  MiscLink: 'https://crowns.example/how-to-pin-them',
  TechSheet: tech,
  TechSheetIsCompleted: true,
  StagePrepNotes: 'Sweep after the fog machine has run.',
  LightingCueSheet: cues,
  OnStageStart: 'The queen, on her throne',
  StageRightLineUp: 'North, East, Sleet and Hail',
  StageLeftLineUp: 'South, West and Frost',
  EndsOnStage: true,
  ExitNotes: 'The winds leave last, through the second wing.',
  MiscTechNotes: 'Two spare crowns hang at the prop table.',
});

/** For the spring: there is little more than a name yet. */
const plans = 'April Rain,Brass Band,Cartwheels,Dragonflies,Elevator Music,Ferris Wheel,Garden Party,Hopscotch,Ink,Jukebox,Kites,Lemonade'.split(',');

export function addTeaching(
  draft: Draft,
  random: Random,
  { id: studio, domain }: { readonly id: number; readonly domain: string },
  { staff, students }: People,
  music: readonly File[],
  sheets: ReturnType<typeof writeSheets>,
): { readonly lessons: readonly Lesson[]; readonly dances: readonly Dance[] } {
  const teachers = staff.slice(2);
  const lessons = timetable.map(([name, DayOfClass, TimeOfClass, LengthOfClass, ClassPicture], n): Lesson => {
    const teacher = teachers[n % teachers.length]!;
    const enrolled = random.some(students.slice(0, 200), random.whole(8, 18));
    const id = draft.add('Classes', {
      NameOfClassGroup: name,
      DayOfClass,
      TimeOfClass,
      LengthOfClass,
      ClassPicture,
      Location: random.one(['Studio A', 'Studio B', 'The Loft']),
      ClassSetupComplete: n % 5 !== 3,
      MetaPerformanceClass: n % 4 === 0,
      NameOfInstructor: joined(teacher),
      InstructorsWithUserAccounts: n % 6 === 5 ? null : teacher.id,
      Assistant: n % 3 === 0 ? staff[4]!.id : null,
      LinkToClassPlaylist: n % 3 === 1 ? `https://music.example/playlists/${n}` : null,
      MiscNotesOrLink: n % 4 === 1 ? 'Please bring water and a warm layer.' : null,
      Students: enrolled.map(student => student.id),
      Studio: studio,
    });
    return { id, name, teacher, students: enrolled };
  });

  const dances = repertoire.map(([name, title, Photo, costume], n): Dance => {
    const lesson = lessons[(n * 3) % lessons.length]!;
    const performers = random.some(lesson.students, Math.min(lesson.students.length, 10));
    const id = draft.add('Dances', {
      NameOfDance: name,
      Photo,
      Choreographer: joined(lesson.teacher),
      MusicTitle1: title,
      MusicFile1: n % 4 === 3 ? null : music.find(file => file.filename.startsWith(title)),
      MusicSortNumber: n + 1,
      Hairstyle: random.one(['Low bun, no fringe', 'High ponytail', 'Two braids']),
      DanceSetupCompleted: n % 5 !== 4,
      LineupComplete: n % 3 === 0,
      StartsOnStage: n % 2 === 0,
      LightingRequest: random.one(['Cold blue, slow fade in', 'Warm front light', 'One spot, then full stage']),
      Classes: [lesson.id],
      Students: performers.map(student => student.id),
      Studio: studio,
      ...(n === COMPLETE && everything(sheets)),
    });
    draft.add('Costumes', {
      Description: costume,
      Photo,
      Shoes: random.one(['Ballet slippers', 'Tap shoes', 'Jazz shoes, tan']),
      Tights: 'Pink, footed',
      Accessories: n % 2 ? 'Hair clip' : null,
      NumberOfCostumes: performers.length,
      Dance: id,
      Studio: studio,
    });
    if (n % 3 === 0)
      for (const [Title, BackstageLocation, Photo] of random.some(
        [
          ['Wooden chair', 'L', null],
          ['Lantern', 'R', 'gold.jpg'],
          ['Silk fan', 'L', 'satin.jpg'],
          ['Painted backdrop of the frozen harbor', 'R', 'chiffon.jpg'],
        ] as const,
        2,
      ))
        draft.add('Props', {
          Title,
          CreationStamp: `instructor@${domain}-${at(-40, 16, n)}`,
          BackstageLocation,
          Photo,
          Quantity: random.whole(1, 8),
          Comment: 'Back to the closet after the show.',
          Dance: id,
          Studio: studio,
        });
    const lineUp = (n < 4 || n === COMPLETE ? performers : []).map((student, order) => ({
      NameOfStudent: joined(student),
      OrderNumber: order + 1,
      StageLeft: order % 2 === 0,
      StageRight: order % 2 === 1,
      OnStageStart: order < 3,
      Wing: 1 + (order % 3),
      Dance: id,
    }));
    for (const place of lineUp) draft.add('LineUpEntries', place);
    draft.add('ChoreographyNoteEntries', {
      ChoreographyNotes: 'Counts 1 to 8: walk on from both sides, meet in the middle.',
      Order: 1,
      Dance: id,
      Author: lesson.teacher.id,
      Studio: studio,
    });
    return { id, name, lesson, students: performers, lineUp };
  });
  const winds = ['Winds run to the corners on 5.', 'The queen turns twice, then points at North.', 'Everybody freezes on the last note.'];
  winds.forEach((ChoreographyNotes, n) => {
    draft.add('ChoreographyNoteEntries', {
      ChoreographyNotes,
      Order: n + 2,
      Dance: dances[COMPLETE]!.id,
      Author: dances[COMPLETE]!.lesson.teacher.id,
      Studio: studio,
    });
  });
  plans.forEach((NameOfDance, n) => {
    draft.add('Dances', { NameOfDance, Choreographer: joined(teachers[n % teachers.length]!), Studio: studio });
  });
  return { lessons, dances };
}
