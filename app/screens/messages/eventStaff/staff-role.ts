import { back, create, fill, update } from '../../../builders/actions.ts';
import { appBar, close, lightBar } from '../../../builders/bars.ts';
import { button } from '../../../builders/library.ts';
import { nameOf } from '../../../builders/names.ts';
import { label, pressable, row } from '../../../builders/objects.ts';
import { screen } from '../../../builders/screen.ts';
import { given } from '../../../builders/sources.ts';
import { roleInput, shift } from './role.ts';

const [person, event] = [given('Users'), given('Events')];
const { FirstName, LastName, Studio } = person;

const quickPick = (text: string, role = text) =>
  pressable(fill('role', role), { minHeight: 44, marginRight: 16, justifyContent: 'center' }, label(text, { color: '@primary', fontWeight: '600' }));

export default screen('addStaffAndAssistantsRole', () => ({
  top: appBar('Add Staff & Assistants', close, undefined, lightBar),
  body: [
    label(['Would you like to add\u00a0', ...nameOf(person), '\u00a0as an assistant or staff to the Event "', event.NameOfEvent, '"?']),
    roleInput(),
    row(
      { flexWrap: 'wrap', gap: 0, marginTop: -8 },
      quickPick('Checkin', 'CheckIn'),
      ['Dressing Room', 'Quick Changes', 'Runner', 'Prop Assistant', 'Music assistance', 'Line Up Monitor'].map(text => quickPick(text)),
    ),
    button('Add Staff & Assistants', [
      create('EventStaff', { ...shift(person, event.NameOfEvent), FirstName, LastName, Event: event, Studio, User: person }),
      update(person, { IsEventStaff: true }),
      back,
    ]),
  ],
}));
