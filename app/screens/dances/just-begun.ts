import { back, open, remove, update } from '../../builders/actions.ts';
import type { BarIcon } from '../../builders/bars.ts';
import { when } from '../../builders/objects.ts';
import { all, computed, created, given, type RecordOf, user } from '../../builders/sources.ts';
import { openAt } from '../../builders/steps.ts';
import { schema } from '../../registry/schema.ts';

// A dance that was just begun is taken back by the arrow of the second step; one that has more by now stays, as a draft. What the
// server last said of it may be older than its newest costume, so the user's step says it instead: by a number that only this dance has,
// below those of the steps that other screens go by.
const dance = given('Dances');
const stepOf = ({ ID }: RecordOf<'Dances'>) => computed('number', 'product', ID, -1);

const { NameOfDance, Choreographer, Photo, Studio, ...later } = schema.Dances.fields;
const whileEmpty = all('Dances').where(one => [one.is(dance), ...(Object.keys(later) as (keyof typeof later)[]).map(field => one[field].isEmpty)]);

export const begin = [update(user, { FlowStep: stepOf(created('Dances')) }), open('danceCreate2')];
export const goOn = openAt(1, 'danceCreate3');
/** For whoever comes back without having added anything. */
export const begunAgain = when(whileEmpty.count.over(0), update(user, { FlowStep: stepOf(dance) }));
export const takeBack: BarIcon = ['arrow-back', when(user.FlowStep.is(stepOf(dance)), remove(dance)), back];
