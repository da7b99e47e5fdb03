import { createKey } from '../../actions/attempts.ts';
import { createRequestObject } from '../../actions/writeRecords.ts';
import type { Context } from '../../bindings/context.ts';
import { equal } from '../../data/equal.ts';
import { changeValue, getValue } from '../../data/formInputs.ts';
import { tableKeyOf } from '../../data/heldRecords.ts';
import { inputIdOf, type Standpoint } from '../../data/standpoint.ts';
import type { DataRecord, Id } from '../../data/state.ts';
import { type FormObject, fieldKey, type Values, valuesIn } from './fields.ts';

/** A submit that hasn't ended well yet. It is kept beside the typed values: even after a restart a second try makes no second record. */
interface Attempt {
  readonly key: string;
  /** Records that held the same before. */
  readonly alike: readonly Id[];
}

/** The input id under which the attempt is kept. */
export const attemptId = (form: FormObject, standpoint: Standpoint) => inputIdOf(standpoint, fieldKey(form, 'submit'));

const getAttempt = (form: FormObject, context: Context) =>
  context.read(state => getValue(state, context.route.key, attemptId(form, context))) as Attempt | undefined;

/** The key of the attempt under way, else of a new one. */
export function takeKey(form: FormObject, context: Context): { readonly key: string; readonly isSecondTry: boolean } {
  const earlier = getAttempt(form, context);
  if (earlier) return { key: earlier.key, isSecondTry: true };
  const key = createKey();
  context.services.getStore().dispatch(changeValue(context.route.key, attemptId(form, context), { key, alike: findAlike(form, context) }));
  return { key, isSecondTry: false };
}

/** Whether a record holds these values, as far as it tells. */
export const isAlike = (record: DataRecord, values: Values) =>
  Object.entries(createRequestObject(values)).every(([fieldId, value]) => !(fieldId in record) || equal(record[fieldId] ?? null, value));

function findAlike(form: FormObject, context: Context): readonly Id[] {
  const table = context.read(state => state.data.tables[tableKeyOf(form.attributes.collection)]) ?? {};
  const values = valuesIn(form, context);
  return Object.values(table).flatMap(record => (isAlike(record, values) ? record.id : []));
}

/** Whether a record that holds what the form holds has shown up since the attempt: it was made after all. */
export function hasArrived(form: FormObject, context: Context): boolean {
  const attempt = form.attributes.reference === 'new' ? getAttempt(form, context) : undefined;
  return attempt !== undefined && findAlike(form, context).some(id => !attempt.alike.includes(id));
}
