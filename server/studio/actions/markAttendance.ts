import { Refusal } from '../../refusal.ts';
import { action } from '../action.ts';
import { anyOf, assistants, staff } from '../rules/who.ts';
import { nameOf } from './names.ts';

/** A student was in a lesson, or wasn't. There is one record of that, however many colleagues mark the same child at once. */
export const markAttendance = action('markAttendance', anyOf(staff, assistants), ({ tag, day, time, present, ...named }, desk) => {
  if (!tag || !/^\d{4}-\d\d-\d\d$/.test(day) || Number.isNaN(Date.parse(time))) throw new Refusal(422, 'Please choose a day first.');
  const [lesson, student] = [desk.named('Classes', named.class), desk.named('Students', named.student)];
  const marked = { Present: present === 'yes', Date: day, DateTime: new Date(time).toISOString() };
  const taken = desk.of('AttendanceRecords', 'Student', student.id).find(record => record.Class === lesson.id && record.AttendanceTag === tag);
  // On a bad line the first touch may arrive after the one that has put it right.
  if (taken && taken.DateTime! > marked.DateTime) return;
  if (taken) desk.change('AttendanceRecords', taken.id, marked);
  else {
    const of = { Student: student.id, NameOfStudent: student.Name || nameOf(student), Class: lesson.id, AttendanceTag: tag, Studio: desk.user.Studio };
    desk.add('AttendanceRecords', { ...of, ...marked });
  }
});
