import { searched } from '../findQuickChanges.ts';
import { at, day } from './days.ts';
import { addDocuments, type Files } from './documents.ts';
import type { Draft } from './draft.ts';
import { joined } from './names.ts';
import type { People } from './people.ts';
import type { Random } from './random.ts';
import { addMistakes, addShowOrder, beginShowOrder } from './showOrder.ts';
import type { Dance, Lesson } from './teaching.ts';

const steps = ['Classes', 'Performers', 'Dances', 'DanceRoster', 'ShowOrder', 'Backstage', 'Script'] as const;
const done = (count: number) => Object.fromEntries(steps.map((step, n) => [`${step}StepDone`, n < count]));
const completed = { SetupPhase: 'Setup Completed', SetupPhaseNumber: 3, ...done(steps.length), ...searched, QuickChangesDone: true, QuickChangesSkipped: true };

interface Season {
  readonly studio: number;
  readonly people: People;
  readonly lessons: readonly Lesson[];
  readonly dances: readonly Dance[];
  readonly files: Files;
}

/** One show that is ready, one whose evening is being planned, one whose set-up has begun, and two that are over. */
export function addShows(draft: Draft, random: Random, { studio, people, lessons, dances, files }: Season) {
  const venues = [
    ['Lakeside Theater', '41 Harbor Street, Evanston, IL 60201'],
    ['Orchard Hall', '12 Orchard Road, Oak Park, IL 60302'],
  ].map(([Name, LocationAddress]) => ({ id: draft.add('Venues', { Name, LocationAddress, Studio: studio }), Name, LocationAddress }));
  const rooms = ['Dressing Room 1', 'Dressing Room 2', 'Green Room', 'Rehearsal Hall, second floor, past the stage door'].map(BackstageLocation =>
    draft.add('BackstageLocations', { BackstageLocation, Comments: 'Mirrors and a sink.', Venue: venues[0]!.id, Studio: studio }),
  );

  const addEvent = (name: string, days: number, venue: (typeof venues)[number], values: Parameters<typeof draft.add<'Events'>>[1]) => {
    const [StartDateTime, EndDateTime] = [at(days, 18, 30), at(days, 21)];
    const CalendarItem = draft.add('CalendarItems', { NameTitle: name, StartDateTime, EndDateTime, CreatedFromEvent: true, Studio: studio });
    return draft.add('Events', {
      NameOfEvent: name,
      NameCopy: name,
      EventID: `owner-${studio}-${days}`,
      StartDateTime,
      EndDateTime,
      StartDressTechRehearsalDateTime: at(days - 1, 17),
      PictureDay: day(days - 14),
      CallTime: '5:15 PM',
      VenueName: venue.Name,
      VenueAddress: venue.LocationAddress,
      Venue: venue.id,
      SetupCounter: '0',
      PDFFlowStep: 1,
      QuickChangeStatus: 'TODO',
      RequiresBackstageAssignments: true,
      CalendarItem,
      Classes: lessons.map(lesson => lesson.id),
      Studio: studio,
      ...values,
    });
  };

  const programme = dances.slice(0, 8);
  const [opening] = programme as [Dance];
  // Since the roster was made, one has left the opening and another all dances.
  const leftAll = people.students.find(student => !dances.some(dance => dance.students.includes(student)))!;
  const performers = people.students.filter(student => student === leftAll || programme.some(dance => dance.students.includes(student)));
  const leftOpening = performers.find(student => student !== leftAll && !opening.students.includes(student))!;
  const show = addEvent('The Snow Queen', 24, venues[0]!, {
    CoverPhoto: 'event.jpg',
    Announcements: 'Doors open at 5:45 PM. Flowers are sold in the foyer.',
    PreShowNotes: 'Warm-up on stage at 5:30 PM.',
    ...completed,
    Dances: programme.map(dance => dance.id),
    Students: performers.map(student => student.id),
  });
  addEvent('Spring Showcase', 118, venues[1]!, { SetupPhase: 'Initial Setup', SetupPhaseNumber: 1, ...done(1), ClassesFinishedWithoutStudents: true });
  addEvent('Autumn Matinee', -9, venues[0]!, { ...completed, URLLinkToVideo: 'https://videos.example/autumn-matinee' });
  addEvent('Open House', -23, venues[1]!, completed);

  performers.forEach(({ id, FirstName, LastName }, n) => {
    draft.add('EventPerformers', {
      FirstName,
      LastName,
      CheckInGroup: String(rooms[n % 3]),
      AssignedLocation: rooms[n % 3],
      LocationAssigned: true,
      Student: id,
      Event: show,
    });
  });
  const evening = { id: show, name: 'The Snow Queen', studio, dances: programme };
  addShowOrder(draft, evening, [leftOpening, leftAll], people.staff[2]!);
  addMistakes(draft, evening, dances[8]!);

  const fair = [2, 4, 8, 1, 9, 3].map(n => dances[n]!);
  const atFair = people.students.filter(student => fair.some(dance => dance.students.includes(student)));
  const planned = addEvent('The Lantern Fair', 66, venues[0]!, {
    SetupPhase: 'Add Details',
    SetupPhaseNumber: 2,
    ...done(4),
    Dances: fair.map(dance => dance.id),
    Students: atFair.map(student => student.id),
  });
  atFair.forEach(({ id, FirstName, LastName }, n) => {
    const room = n % 2 ? rooms[n % 3] : undefined;
    const place = room && { CheckInGroup: String(room), AssignedLocation: room, LocationAssigned: true };
    draft.add('EventPerformers', { FirstName, LastName, ...place, Student: id, Event: planned });
  });
  beginShowOrder(draft, { id: planned, name: 'The Lantern Fair', studio, dances: fair });

  for (const { id, FirstName, LastName } of people.staff.slice(2, 7)) {
    const Role = random.one(['Stage manager', 'Dressing room', 'Check-in desk', 'Ushers']);
    draft.add('EventStaff', {
      FirstName,
      LastName,
      Role,
      DisplayName: `${joined({ FirstName, LastName })}\u00a0at\u00a0The Snow Queen\u00a0-\u00a0${Role}`,
      User: id,
      Event: show,
      Studio: studio,
    });
  }
  draft.add('VolunteerInstructions', {
    Instructions1: 'Wear black. Phones stay silent backstage.',
    Instructions2: 'Bring the little ones to the wings two dances ahead.',
    MeetingDateTime: at(23, 16),
    Event: show,
    Studio: studio,
  });
  addDocuments(draft, { Event: show, Studio: studio }, files);
  draft.add('Jobs', {
    Name: 'Quick Changes for The Snow Queen',
    Kind: 'EVENT',
    Status: 'Completed',
    Count: 1,
    Event: show,
    User: people.staff[0]!.id,
    Studio: studio,
  });
  return show;
}
