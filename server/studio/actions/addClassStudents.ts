import { action } from '../desk.ts';

/** The performers of an event become the students of its classes. */
export const addClassStudents = action('addClassStudents', ({ event: eventId, job: jobId }, desk) => {
  const event = desk.named('Events', eventId);
  const job = desk.named('Jobs', jobId);
  const performing = new Set(desk.of('Classes', 'Events', event.id).flatMap(({ id }) => desk.of('Students', 'Classes', id).map(student => student.id)));
  desk.change('Events', event.id, { Students: [...performing] });
  desk.change('Jobs', job.id, { Status: 'Completed' });
  return {};
});
