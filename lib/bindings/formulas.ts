import { createRandomHash, evaluateRandomNumber, getRandomNumber } from '../data/random.ts';
import { type Binding, type DataType, dataTypes, type Formula, type Operator, type Value } from '../definition/binding.ts';
import { isDateFormatYYYYMMDD, toDate } from '../definition/days.ts';
import { convertToMiles, kilometersBetweenLocations } from '../definition/distance.ts';
import { toNumber } from '../definition/values.ts';
import type { Context } from './context.ts';
import { fromDayNumber, fromJSDateToJSDateToString, getDateStringFromISO, toDayNumber } from './dates.ts';
import { getBindingDataType, isBinding } from './sources.ts';

type Evaluate = (value: Value, context: Context) => unknown;

/** The number that a text holds; anything else as it is. */
export const parseStringToNumber = (value: unknown): unknown => toNumber(value) ?? value;

const distance = (...[latitude, longitude, toLatitude, toLongitude]: readonly number[]) =>
  kilometersBetweenLocations({ latitude: latitude!, longitude: longitude! }, { latitude: toLatitude!, longitude: toLongitude! });

type Operate = (...operands: number[]) => number;
const operators: { readonly [name: string]: Operate } = {
  sum: (a, b) => a + b,
  subtraction: (a, b) => a - b,
  product: (a, b) => a * b,
  division: (a, b) => a / b,
  negative: a => -a,
  round: a => Math.round(a),
  floor: a => Math.floor(a),
  abs: a => Math.abs(a),
  sqrt: a => Math.sqrt(a),
  pow: (a, b) => a ** b,
  log10: a => Math.log10(a),
  kilometers: distance,
  miles: (...points) => convertToMiles(distance(...points)),
} satisfies { readonly [name in Exclude<Operator, 'random'>]: Operate };

const isDate = (type?: DataType) => type === dataTypes.DATE || type === dataTypes.DATE_ONLY;

/** With a date among its terms a formula is a date, unless it says otherwise. */
const getFormulaDataType = (tokens: Formula['formula'] = []) => (tokens.some(token => isDate(getBindingDataType(token))) ? dataTypes.DATE : dataTypes.NUMBER);

/** A number or a date, computed from others. */
export function evaluateFormula(formula: Formula, context: Context, evaluate: Evaluate): number | string | null | undefined {
  const { parsedFormula, outputDataType } = formula;
  if (parsedFormula === undefined || parsedFormula === null) return undefined;
  const type = outputDataType ?? getFormulaDataType(formula.formula);
  const result = compute(parsedFormula, '0', { formula, type, context, evaluate });
  if (Number.isNaN(result)) return null;
  if (!isDate(type)) return result;
  if (!result) return null;
  const date = fromJSDateToJSDateToString(fromDayNumber(result));
  return type === dataTypes.DATE_ONLY ? date.slice(0, 10) : date;
}

interface Running {
  readonly formula: Formula;
  readonly type: DataType;
  readonly context: Context;
  readonly evaluate: Evaluate;
}

function compute(node: Value, index: string, running: Running): number {
  if (!Array.isArray(node)) return readTerm(node, running);
  const [operator, ...terms] = node;
  const operands = terms.map((term, i) => compute(term, `${index}.${i}`, running));
  if (operator === 'random') return getRandom(operands[0]!, operands[1]!, index, running);
  return operators[operator as string]?.(...operands) ?? 0;
}

/** A date counts as its number of days. */
function readTerm(term: Value, { type, context, evaluate }: Running): number {
  const value = evaluate(isBinding(term) ? { ...term, format: undefined } : term, context);
  const own = getBindingDataType(term);
  if (!isDate(own)) return asOperand(value);
  const isDay = own === dataTypes.DATE_ONLY || type === dataTypes.DATE_ONLY;
  const day = isDay && !isDateFormatYYYYMMDD(value) ? getDateStringFromISO(value) : value;
  // As an instant, a day begins at midnight here.
  return toDayNumber(type === dataTypes.DATE && isDateFormatYYYYMMDD(day) ? toDate(day)?.toISOString() : day);
}

function asOperand(value: unknown): number {
  const number = parseStringToNumber(value);
  return typeof number === 'number' ? number : Number.NaN;
}

/** One number for as long as the object is shown. In a list row, and for an action, another one each time. */
function getRandom(from: number, to: number, index: string, { formula, context }: Running): number {
  const { objectId, row, isAction, read, services } = context;
  const draw = (id: string) => evaluateRandomNumber({ id, componentId: formula.componentId, offset: from, multiple: to - from });
  if (row || isAction || !objectId) {
    read(() => Number.NaN);
    return draw('').value;
  }
  const id = createRandomHash(formula.id, objectId, index);
  const kept = read(({ random }) => getRandomNumber(random, id)) ?? drawn.get(id);
  if (kept !== undefined) return kept;
  const event = draw(id);
  // The store can't change while an object is being drawn.
  drawn.set(id, event.value);
  queueMicrotask(() => {
    services.getStore().dispatch(event);
    drawn.delete(id);
  });
  return event.value;
}
const drawn = new Map<string, number>();

/** Whether a value is drawn by lot. */
export function doesBindingContainRandomFormula(value: Value): boolean {
  if (Array.isArray(value)) return value.some(doesBindingContainRandomFormula);
  const { parsedFormula, source } = Object(value) as Partial<Formula & Binding>;
  return isDrawn(parsedFormula) || (source !== undefined && doesBindingContainRandomFormula(source));
}
const isDrawn = (node: Value): boolean => Array.isArray(node) && node.some(part => part === 'random' || isDrawn(part));
