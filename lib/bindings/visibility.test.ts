import { afterAll, test as check, expect } from 'vitest';
import { screenAnswered } from '../data/answered.ts';
import type { Binding, Value } from '../definition/binding.ts';
import { all, bind, count, field, given, item, many, one, openSchool, rowOf, test as tested, user } from './test/school.ts';
import { getVisible } from './visibility.ts';

const school = await openSchool();
afterAll(school.close);

const when = (source: Value, comparator: Binding['comparator'], comparison?: Value) =>
  bind(source, { id: 'condition', bindingType: 'visibility', comparator, comparison });
const mine = all('classes', { filter: [[tested('home', '==', one(user, 'studio', 'studios'))]] });

check.each([
  // [what is said, when, whether it is true in the end]
  ['a student without a name', when(field(given('students'), 'name'), '=='), false],
  ['a student without a birthday', when(field(given('students'), 'born'), '=='), true],
  ['a student whose size has no label', when(field(one(given('students'), 'size', 'sizes'), 'label'), '=='), false],
  ['a student without classes', when(count(many(given('students'), 'attends', 'classes')), '==', 0), false],
  [
    'a student without a fourth entry',
    when(count(many(given('students'), 'performs', 'performers', { filter: [[tested('entry', '==', 'D')]] })), '==', 0),
    true,
  ],
  ['a studio without classes', when(count(mine), '==', 0), false],
  ['another school than one’s own', when(field(one(given('students'), 'school', 'studios'), 'id'), '!=', field(one(user, 'studio', 'studios'), 'id')), false],
] as const)('%s is told of once that is known', async (_, visibility, expected) => {
  const object = { id: 'note', type: 'label', attributes: { visibility } };
  const visit = { params: { 'db.students': 2 } };
  expect(getVisible(object, (await school.show({}, visit)).context)).toBe(false);
  const { context } = await school.show({ condition: visibility }, visit);
  expect(getVisible(object, context)).toBe(expected);
});

check('what can’t come counts as absent, and a row’s record waits for nothing that its screen hasn’t asked for', async () => {
  const nameless = { id: 'note', type: 'label', attributes: { visibility: when(field(given('students'), 'name'), '==') } };
  const { context, dispatch } = await school.show({}, { params: { 'db.students': 2 } });
  dispatch(screenAnswered(context.route.key));
  expect(getVisible(nameless, context)).toBe(true);
  const shown = await school.show({ list: bind(all('students')), size: bind(field(one(item('students'), 'size', 'sizes'), 'label')) });
  const small = { ...nameless, attributes: { visibility: when(field(one(item('students'), 'size', 'sizes'), 'label'), '==', 'small') } };
  expect([1, 3].map(id => getVisible(small, { ...shown.context, row: rowOf('students', id) }))).toEqual([true, false]);
});
