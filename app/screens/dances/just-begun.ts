import { back, remove } from '../../builders/actions.ts';
import type { BarIcon } from '../../builders/bars.ts';
import { when } from '../../builders/objects.ts';
import { all, given } from '../../builders/sources.ts';
import { schema } from '../../registry/schema.ts';

const dance = given('Dances');

const { NameOfDance, Choreographer, Photo, Studio, ...later } = schema.Dances.fields;
const whileEmpty = all('Dances').where(one => [one.is(dance), ...(Object.keys(later) as (keyof typeof later)[]).map(field => one[field].isEmpty)]);

/** Deletes a dance that was just begun. One that has more by now, from whomever, stays as a draft. */
export const takeBack: BarIcon = ['arrow-back', when(whileEmpty.count.over(0), remove(dance)), back];
