import { at, day } from './days.ts';
import type { Draft } from './draft.ts';
import { joined } from './names.ts';
import type { People } from './people.ts';
import type { Random } from './random.ts';
import type { Lesson } from './teaching.ts';

/** What piles up over a season: talk, notes, attendance, reports, and the rooms with their repairs. */
export function addOffice(draft: Draft, random: Random, studio: number, { staff, parents }: People, lessons: readonly Lesson[], event: number) {
  const [owner, admin] = staff as [People['staff'][number], People['staff'][number]];

  [
    'Costumes have arrived!',
    'Studio B is closed on Friday for the new floor.',
    'Who can help with the set on Saturday?',
    'I can, with my van.',
    'Thank you all for a wonderful rehearsal.',
  ].forEach((MessageText, n) => {
    const sender = n % 2 ? random.one(staff.slice(0, 4)) : owner;
    const values = { MessageText, Name: joined(sender), Sender: sender.id, CreatedDay: day(n - 6), created_at: at(n - 6, 15 + n), Studio: studio };
    draft.add('Messages', { ...values, GroupMessage: true });
    draft.add('Messages', { ...values, Event: event, EventChatMessage: n % 2 === 0, VolunteerMessage: true });
  });
  for (const partner of [admin, ...parents.slice(0, 3)]) {
    const conversation = draft.add('Conversations', {
      ConversationTitle: `${joined(owner)}/${joined(partner)}`,
      PartnerFirstName: partner.FirstName,
      PartnerLastName: partner.LastName,
      LastActivity: at(-1, 17),
      Participants: [owner.id, partner.id],
      Studio: studio,
    });
    [
      [partner, 'Is there still room in the Saturday class?'],
      [owner, 'Yes, two places. Shall I keep one for you?'],
    ].forEach(([sender, MessageText], n) => {
      const { id } = sender as typeof owner;
      draft.add('Messages', {
        MessageText,
        Name: joined(sender as typeof owner),
        Sender: id,
        Conversation: conversation,
        CreatedDay: day(-1),
        created_at: at(-1, 16, n * 30),
        Studio: studio,
      });
    });
    if (partner !== admin) draft.add('ConversationReads', { Conversation: conversation, Reader: owner.id });
  }

  for (const [n, { id: Class, name, teacher, students }] of lessons.entries()) {
    draft.add('NoteEntries', {
      Note1: 'We start with the new warm-up. Please be five minutes early.',
      ClassNote: true,
      Class,
      AuthorRecipientUser: teacher.id,
      Studio: studio,
      created_at: at(-n - 1, 10),
    });
    for (const student of students.slice(0, 6)) {
      const who = { NameOfStudent: joined(student), Student: student.id, Class, Studio: studio };
      for (const week of [1, 2]) {
        const late = random.chance(0.1);
        draft.add('AttendanceRecords', {
          ...who,
          Present: random.chance(0.9),
          DressCodeIssue: late,
          DressCodeNote: late ? 'Hair not tied back' : null,
          Date: day(-7 * week),
          DateTime: at(-7 * week, 17),
          AttendanceTag: day(-7 * week),
        });
      }
    }
    const [student] = students;
    if (!student) continue;
    const rating = () => random.whole(3, 5);
    draft.add('ProgressReports', {
      AttendanceRating: rating(),
      ClassroomEtiquetteRating: rating(),
      FlexibilityRating: rating(),
      Musicality: rating(),
      StagePresenceRating: rating(),
      TechniqueRating: rating(),
      Terminology: rating(),
      ReportComments: 'Listens well and helps the younger ones. Next: cleaner arms in the turns.',
      ReportDate: day(-20),
      AdvanceToNextLevel: n % 3 === 0,
      RemainAtCurrentLevel: n % 3 !== 0,
      Instructor: joined(teacher),
      NameOfClass: name,
      NameOfStudent: joined(student),
      Author: teacher.id,
      Student: student.id,
      Class,
      Studio: studio,
    });
    if (n % 4 === 0)
      draft.add('HealthLogEntries', {
        DateTime: at(-5, 18),
        HeartRate: '128',
        HydrationNotes: 'Good',
        StaminaNotes: 'Steady for 40 minutes',
        LoggedBy: teacher.id,
        Student: student.id,
      });
  }

  for (const [n, FacilityLocationName] of ['Studio A', 'Studio B', 'The Loft', 'Kitchen', 'Restrooms by the front desk'].entries()) {
    const checks = { Floors: true, Windows: true, Trash: n % 2 === 0, Mirrors: n < 3, Barres: n < 3, Sink: n > 2, Microwave: n === 3, PaperTowels: n > 2 };
    const FacilityLocation = draft.add('FacilityLocations', {
      FacilityLocationName,
      Location: n < 3 ? 'First floor' : 'Ground floor',
      ...checks,
      Studio: studio,
    });
    const log = { LocationName: FacilityLocationName, FacilityLocation, LoggedBy: admin.id, Studio: studio };
    draft.add('MaintenanceRecords', {
      ...log,
      DateTime: at(-n - 2, 11),
      Notes: random.one(['The door sticks.', 'A lamp flickers.', 'One barre is loose.']),
      NeedsAttention: n % 2 === 0,
    });
    draft.add('MaintenanceRecords', { ...log, DateTime: at(-n - 16, 9), Notes: 'All in order.' });
    if (n === 1)
      draft.add('MaintenanceRecords', {
        ...log,
        DateTime: at(-30, 17),
        Notes: 'Water drips from the ceiling.',
        AddressedAt: at(-28, 10),
        NotesOnAddressingIssue: 'The roof has been mended.',
        LoggedBy: owner.id,
      });
  }
  draft.add('CalendarItems', { NameTitle: 'Winter break', StartDateTime: at(8, 9), EndDateTime: at(15, 18), Misc: 'No classes.', Studio: studio });
  draft.add('CalendarItems', { NameTitle: 'Parents watch week', StartDateTime: at(3, 16), EndDateTime: at(3, 20), Studio: studio });
  const planned = { SecondaryReminderEnabled: true, HowManyDaysInAdvance: 2 };
  for (const reminder of [
    { Title: 'Picture day', Details: 'Full costume, hair done.', ReminderDate: at(9, 9), Event: event },
    { Title: 'Bring your tap shoes', Details: 'We start with the new routine.', ReminderDate: at(4, 16), SentAt: at(-1, 10), Class: lessons[1]!.id },
    { Title: 'Tickets go on sale', Details: 'Four for each family.', ReminderDate: at(12, 9), SentAt: at(-2, 9), ...planned, SecondaryReminderDate: day(10) },
    {
      Title: 'Costumes are handed out',
      Details: 'At the front desk.',
      ReminderDate: at(1, 15),
      SentAt: at(-6, 12),
      Event: event,
      ...planned,
      SecondaryReminderDate: day(-1),
      SecondaryReminderSent: true,
    },
  ])
    draft.add('Reminders', { ...reminder, Studio: studio });
  draft.add('Links', { Name: 'Dancewear shop', URL: 'https://dancewear.example', LinkIcon: 'logo.png', ShownStudio: studio, Studio: studio });
  draft.add('Links', { Name: 'Season handbook', URL: 'https://northlight.example/handbook', ShownStudio: studio, Studio: studio });
}
