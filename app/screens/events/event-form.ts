import { back, create, open, update } from '../../builders/actions.ts';
import { appBar, close, lightBar } from '../../builders/bars.ts';
import { createForm, editForm, type FormOptions, required } from '../../builders/form.ts';
import { danger } from '../../builders/library.ts';
import { divider, when } from '../../builders/objects.ts';
import { screen } from '../../builders/screen.ts';
import { stage } from '../../builders/setupCards.ts';
import { computed, created, given, user } from '../../builders/sources.ts';

const details: FormOptions<'Events'>['fields'] = [
  ['NameOfEvent', required],
  'CoverPhoto',
  ['StartDateTime', { required: true, placeholder: 'Select date & time...' }],
  ['EndDateTime', { required: true, placeholder: 'Select end date & time...', after: ['StartDateTime', 'The event has to end after it starts.'] }],
];

const newEvent = created('Events');
export const eventCreate = screen('eventCreate', () => ({
  top: appBar('1/2: Create Event', close, undefined, lightBar),
  body: createForm('Events', {
    fields: [...details, 'CallTime', 'RequiresBackstageAssignments'],
    hidden: {
      Studio: user.Studio,
      EventID: [user.Email, '-', computed('number', 'random', 100000000, 999999999)],
      ...stage(1),
      QuickChangeStatus: 'TODO',
    },
    submit: [
      'CONTINUE',
      // From then on the server keeps name and times as the event has them.
      create('CalendarItems', {
        NameTitle: [newEvent.NameOfEvent],
        StartDateTime: newEvent.StartDateTime,
        EndDateTime: newEvent.EndDateTime,
        Event: newEvent,
        Studio: user.Studio,
        CreatedFromEvent: true,
      }),
      update(newEvent, { NameCopy: [newEvent.NameOfEvent], SetupCounter: '0', CalendarItem: created('CalendarItems') }),
      open('eventLocationSetup'),
    ],
  }),
}));

const event = given('Events');
const { RequiresBackstageAssignments: needsRooms, CalendarItem: day, NameOfEvent, StartDateTime, EndDateTime } = event;
export const editEvent = screen('editEvent', () => ({
  top: appBar('Edit Event', close, undefined, lightBar),
  body: [
    editForm(event, {
      fields: [...details, 'RequiresBackstageAssignments', 'CallTime'],
      submit: [
        'SAVE CHANGES',
        when(needsRooms.isFalse, update(event, { BackstageStepDone: true })),
        when(needsRooms.isTrue, update(event, { BackstageStepDone: false })),
        // What somebody has changed in the calendar alone gives way to the event. Only what differs is written: without a connection
        // the page may be old, and would undo what others have changed since.
        when(day.NameTitle.isNot(NameOfEvent), update(day, { NameTitle: [NameOfEvent] })),
        when(day.StartDateTime.isNot(StartDateTime), update(day, { StartDateTime })),
        when(day.EndDateTime.isNot(EndDateTime), update(day, { EndDateTime })),
        back,
      ],
    }),
    divider,
    danger('Delete Event', open('eventDelete', 'MODAL'), { type: 'outlined' }),
  ],
}));
