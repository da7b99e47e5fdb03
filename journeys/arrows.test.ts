import { test } from 'vitest';
import { useStudio } from '../tools/studio.ts';

const studio = useStudio();

const toClass = [
  ['Classes', 'All Classes'],
  ['Acro Level 2', 'Its students'],
] as const;
const toStudent = [
  ['Students', 'Active students'],
  ['Finn Abara', 'This student'],
] as const;
const editClass = [
  ['edit', 'Edit Class'],
  ['Next', 'Link Instructor'],
  ['Add later', 'Its students'],
] as const;
const classesOfStudent = [
  ['Classes', "Student's Classes"],
  ['Continue', 'Classes of Finn Abara'],
  ['Finish', 'This student'],
] as const;
const studentOfClass = [
  ['Students', 'Class Students'],
  ['Photo Finn Abara', 'This student'],
] as const;

test.each([
  ['a class of the list', 'All Classes', toClass],
  ['a new class', 'All Classes', [toClass[0], ['add', 'Create new Class'], ...editClass.slice(1)]],
  ['an edited class', 'All Classes', [...toClass, ...editClass]],
  ['a student of the list', 'All Students', toStudent],
  ['a student whose classes were chosen', 'All Students', [...toStudent, ...classesOfStudent]],
  ['a student of an edited class', 'Class Students', [...toClass, ...editClass, ...studentOfClass]],
] as const)('from %s the arrow leads to %s, never into a finished form', async (_, title, steps) => {
  const admin = await studio.visit('admin@north.example');
  await admin.follow(['Admin', 'The season'], ...steps);
  await admin.tap('back');
  await admin.see(title);
});
