import { request } from '../../data/apiRequest.ts';
import type { RequestError } from '../../data/http.ts';
import type { Services } from '../../data/services.ts';
import type { DataRecord } from '../../data/state.ts';
import { buildURL } from '../../data/urlBuilder.ts';
import { toDate } from '../../definition/days.ts';
import { isEmail, isMissing } from '../../definition/texts.ts';
import { type FormObject, fieldKey, type Values } from './fields.ts';

/** `id` is the key of the row that it belongs to. Without a message the row only turns red. */
export interface FormError {
  readonly id: string;
  readonly message?: string;
}

/** What is wrong with the values, here and for the server. That would take an account for somebody else's whose answer was lost at the first try. */
export async function validate(
  form: FormObject,
  values: Values,
  record: DataRecord | undefined,
  services: Services,
  isSecondTry: boolean,
): Promise<readonly FormError[]> {
  const errors = check(form, values);
  const { reference } = form.attributes;
  return reference === 'login' || (reference === 'signup' && isSecondTry) ? errors : [...errors, ...(await askServer(form, values, record, services))];
}

/** 0 is an answer, a box without a tick is none. */
export const isUnfilled = (value: unknown) => isMissing(value) || value === false;

function check(form: FormObject, values: Values): readonly FormError[] {
  return form.attributes.fields.flatMap(({ fieldId, required, requiredText, after }) => {
    const id = fieldKey(form, fieldId);
    const value = values[fieldId]?.value;
    if (isUnfilled(value)) return required || fieldId === 'email' ? [{ id, message: requiredText }] : [];
    if (fieldId === 'email' && !isEmail(String(value))) return [{ id }];
    return after && !isAfter(value, values[after.fieldId]?.value) ? [{ id, message: after.text }] : [];
  });
}

/** Days and times are texts that sort as they follow each other. An incomplete one is told of by itself. */
const isAfter = (value: any, earlier: any) => !toDate(earlier) || value > earlier;

/** In milliseconds. */
const PATIENCE = 5000;

/** The server looks at the values without keeping them. When it can't be asked or takes long, the save itself will tell. */
async function askServer(form: FormObject, values: Values, record: DataRecord | undefined, { getBaseURL }: Services): Promise<readonly FormError[]> {
  const { collection, fields } = form.attributes;
  const url = buildURL(getBaseURL(), { ...collection, id: record?.id, validateMode: true });
  const body = Object.fromEntries(fields.map(({ fieldId }) => [fieldId, values[fieldId]?.value]));
  try {
    const asked = request(collection.datasourceId, url, record ? 'PUT' : 'POST', body);
    await Promise.race([asked, new Promise(resolve => setTimeout(resolve, PATIENCE))]);
    return [];
  } catch (error) {
    const reply = (error as RequestError).response?.data;
    return reply && typeof reply === 'object' ? Object.entries<string>(reply).map(([key, message]) => ({ id: fieldKey(form, key), message })) : [];
  }
}
