import { at, day } from './days.ts';
import type { Draft } from './draft.ts';
import { joined } from './names.ts';
import type { People } from './people.ts';
import type { Random } from './random.ts';
import type { Dance, File, Lesson } from './teaching.ts';

const steps = ['Classes', 'Performers', 'Dances', 'DanceRoster', 'ShowOrder', 'Backstage', 'Script'] as const;
const done = (count: number) => Object.fromEntries(steps.map((step, n) => [`${step}StepDone`, n < count]));

interface Season {
  readonly studio: number;
  readonly people: People;
  readonly lessons: readonly Lesson[];
  readonly dances: readonly Dance[];
  readonly script: File;
}

/** One show that is ready, and one whose set-up has begun. */
export function addShows(draft: Draft, random: Random, { studio, people, lessons, dances, script }: Season) {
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
  const performers = people.students.filter(student => programme.some(dance => dance.students.includes(student)));
  const show = addEvent('The Snow Queen', 24, venues[0]!, {
    CoverPhoto: 'event.jpg',
    Announcements: 'Doors open at 5:45 PM. Flowers are sold in the foyer.',
    PreShowNotes: 'Warm-up on stage at 5:30 PM.',
    SetupPhase: 'COMPLETE',
    SetupPhaseNumber: 3,
    ...done(steps.length),
    Dances: programme.map(dance => dance.id),
    Students: performers.map(student => student.id),
  });
  addEvent('Spring Showcase', 118, venues[1]!, { SetupPhase: 'Initial Setup', SetupPhaseNumber: 1, ...done(1) });

  performers.forEach(({ id, FirstName, LastName }, n) => {
    draft.add('EventPerformers', {
      FirstName,
      LastName,
      CheckInCode: String(4100 + n),
      BackstageLocation: rooms[n % 3],
      LocationAssigned: true,
      Student: id,
      Event: show,
    });
  });
  programme.forEach((dance, n) => {
    const next = programme[n + 1];
    const changing = dance.students.filter(student => next?.students.includes(student));
    draft.add('ShowOrderEntries', {
      OrderNumber: n + 1,
      DanceName: dance.name,
      EventName: 'The Snow Queen',
      CallTime: `${5 + Math.floor((30 + n * 10) / 60)}:${String((30 + n * 10) % 60).padStart(2, '0')} PM`,
      QuickChangesQty: changing.length,
      IntermissionAfter: n === 3,
      IntermissionNotes: n === 3 ? 'Fifteen minutes. Sweep the snow.' : null,
      AfterEndTransitionNotes: n % 2 ? 'Lights fade, curtain stays open.' : null,
      Dance: dance.id,
      Event: show,
      Studio: studio,
    });
    dance.students.forEach((student, order) => {
      const { id, FirstName, LastName } = student;
      const isChanging = changing.includes(student);
      draft.add('DanceRosterParticipants', {
        FirstName,
        LastName,
        RosterOrder: order + 1,
        StageSide: order % 2 ? 'R' : 'L',
        QuickChangeFlag: isChanging,
        QuickChangeNextDance: isChanging ? next!.name : null,
        Dance: dance.id,
        Event: show,
        Student: id,
      });
    });
  });

  for (const { id, FirstName, LastName } of people.staff.slice(2, 7)) {
    const Role = random.one(['Stage manager', 'Dressing room', 'Check-in desk', 'Ushers']);
    draft.add('EventStaff', {
      FirstName,
      LastName,
      Role,
      DisplayName: `${joined({ FirstName, LastName })}\u00a0at\u00a0The Snow Queen`,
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
  draft.add('Documents', { Title: 'Script', Document: script, Hidden: true, Event: show, Studio: studio });
  draft.add('Documents', {
    Title: 'Parking at the theater',
    ExternalURL: 'https://lakeside.example/parking',
    UsesExternalURL: true,
    Event: show,
    Studio: studio,
  });
  draft.add('Reminders', { Title: 'Picture day', Details: 'Full costume, hair done.', ReminderDate: at(9, 9), HowManyDaysInAdvance: 1, Event: show });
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
