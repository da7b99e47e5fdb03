import type { Screen } from '../../builders/screen.ts';
import allCalendarItems from './calendar/all-calendar-items.ts';
import calendar from './calendar/calendar.ts';
import calendarItemDetails from './calendar/calendar-item-details.ts';
import { addCalendarItem, editCalendarItem } from './calendar/calendar-item-forms.ts';
import { conversationLists } from './conversations.ts';
import { eventChats } from './event-chats.ts';
import addStaff from './eventStaff/add-staff.ts';
import editStaff from './eventStaff/edit-staff.ts';
import { hubs } from './eventStaff/hubs.ts';
import { instructionDetails } from './eventStaff/instruction-details.ts';
import { instructionForms } from './eventStaff/instruction-forms.ts';
import { instructionLists } from './eventStaff/instruction-lists.ts';
import { staffLists } from './eventStaff/staff-lists.ts';
import staffRole from './eventStaff/staff-role.ts';
import { groupChats } from './group-chat.ts';
import myConversations from './my-conversations.ts';
import { reminderAddStep1, reminderAddStep2 } from './reminders/add-reminder.ts';
import notificationConfirmation from './reminders/notification-confirmation.ts';
import reminderSent from './reminders/reminder-sent.ts';
import reminders from './reminders/reminders.ts';
import { reminderAudienceStep, secondaryReminder } from './reminders/second-reminder.ts';
import { senders } from './reminders/senders.ts';
import { chatStarts } from './start-chat.ts';
import { threads } from './threads.ts';

export default [
  // Those who work on a show
  ...hubs,
  ...staffLists,
  addStaff,
  staffRole,
  editStaff,
  ...instructionLists,
  ...instructionDetails,
  ...instructionForms,
  // Messages
  ...conversationLists,
  ...chatStarts,
  ...threads,
  myConversations,
  ...groupChats,
  ...eventChats,
  // The calendar
  calendar,
  calendarItemDetails,
  allCalendarItems,
  addCalendarItem,
  editCalendarItem,
  // Reminders
  reminders,
  reminderAddStep1,
  reminderAddStep2,
  reminderAudienceStep,
  secondaryReminder,
  reminderSent,
  ...senders,
  notificationConfirmation,
] satisfies readonly Screen[];
