import {
  type Comparator,
  type DataType,
  type DayFormat,
  type Format,
  type MomentFormat,
  type Operator,
  selectorTypes,
  sourceTypes,
} from '../../lib/definition/binding.ts';
import { datasourceId } from '../registry/datasource.ts';
import type { Plain, PlainField, Relation, SchemaField } from '../registry/fields.ts';
import { schema } from '../registry/schema.ts';

type Schema = typeof schema;
/** An interface, so that the compiler names it instead of listing 35 tables. */
interface Tables extends Schema {}
export type Table = keyof Tables;
export type Fields<T extends Table> = Tables[T]['fields'];
/** A part of the definition that still holds the names of objects in place of their ids. */
export type Draft = { readonly [member: string]: unknown };

/** An object of the same screen, by its name, or what a form of that name has for one of its fields. */
export class Local {
  readonly name: string;
  readonly fieldId?: string;
  constructor(name: string, fieldId?: string) {
    this.name = name;
    this.fieldId = fieldId;
  }
}
/** The list in whose filter or sort it stands. */
export const thisList = new Local('this list');

/** Something that a screen reads. */
export interface Value<T extends DataType = DataType> {
  readonly dataType: T;
  readonly source: Draft;
  readonly format?: Format;
}

interface More {
  /** Where a "between" ends. */
  readonly comparison2?: Value;
  /** The value is asked for again every ten seconds, where it decides what shows. */
  readonly polled?: boolean;
}
/** One test. Where it stands decides its form: a filter's condition, an object's visibility or an action's condition. */
export class Test {
  readonly value: Value;
  readonly comparator: Comparator;
  readonly comparison?: Value | string | number;
  readonly more: More;
  constructor(value: Value, comparator: Comparator, comparison?: Value | string | number, more: More = {}) {
    this.value = value;
    this.comparator = comparator;
    this.comparison = comparison;
    this.more = more;
  }
}
/** All of these, or, as lists in a list, all of one of them. */
export type Tests = readonly Test[] | readonly (readonly Test[])[];
const groupsOf = (tests: Tests) => (tests[0] instanceof Test ? [tests] : tests) as readonly (readonly Test[])[];

/** What a value can be asked. */
export class Readable<T extends DataType = DataType, Written extends string | number = never> implements Value<T> {
  readonly dataType: T;
  readonly source: Draft;
  readonly format?: Format;
  constructor(dataType: T, source: Draft, format?: Format) {
    this.dataType = dataType;
    this.source = source;
    this.format = format;
  }
  get isEmpty() {
    return new Test(this, '==');
  }
  get hasValue() {
    return new Test(this, '!=');
  }
  is(other: Value<T> | Written) {
    return new Test(this, '==', other);
  }
  isNot(other: Value<T> | Written) {
    return new Test(this, '!=', other);
  }
}
const shown = ({ source }: Value, format: Format) => new Readable('text', source, format);

export class Words extends Readable<'text', string> {
  contains(part: Value<'text'> | string) {
    return new Test(this, 'contains', part);
  }
  /** In the alphabet, with those two. */
  between(first: Value<'text'>, last: Value<'text'>) {
    return new Test(this, 'between', first, { comparison2: last });
  }
}
export class Amount extends Readable<'number', number> {
  over(other: Value<'number'> | number) {
    return new Test(this, '>', other);
  }
  /** It has arrived. Empty is not the word: 0 counts as empty. */
  get isKnown() {
    return new Test(this, '>', -1);
  }
  /** With separators between the thousands. */
  get grouped() {
    return shown(this, { type: 'commas' });
  }
  /** With what is counted behind it: "3 quick changes". Words before it may go along. */
  counted(suffixSingular: string, suffix: string, before: Pick<Format, 'prefix'> = {}) {
    return shown(this, { type: 'commas', suffix, suffixSingular, ...before });
  }
}
export class Flag extends Readable<'boolean'> {
  get isTrue() {
    return new Test(this, 'true');
  }
  /** False, or never set. */
  get isFalse() {
    return new Test(this, 'false');
  }
}
export class Moment extends Readable<'date'> {
  after(other: Value<'date'>) {
    return new Test(this, '>', other);
  }
  before(other: Value<'date'>) {
    return new Test(this, '<', other);
  }
  as(type: MomentFormat) {
    return shown(this, { type });
  }
}
export class Day extends Readable<'dateOnly'> {
  as(type: DayFormat) {
    return shown(this, { type });
  }
}
export class Upload extends Readable<'file'> {
  /** Where the file can be had. */
  get address() {
    return new Words('text', { type: sourceTypes.FIELD, dataType: 'text', fieldId: 'url', isUploadURL: true, source: this.source });
  }
  /** What it was called where it came from. */
  get filename() {
    return new Words('text', { type: sourceTypes.FIELD, dataType: 'text', fieldId: 'filename', source: this.source });
  }
}

type Kinds = {
  text: Words;
  number: Amount;
  boolean: Flag;
  date: Moment;
  dateOnly: Day;
  image: Readable<'image'>;
  file: Upload;
  password: Readable<'password'>;
};
const kinds = { text: Words, number: Amount, boolean: Flag, date: Moment, dateOnly: Day, image: Readable, file: Upload, password: Readable };
type Read<F> =
  F extends Relation<'one', infer T extends Table>
    ? RecordOf<T>
    : F extends Relation<'has' | 'many', infer T extends Table>
      ? List<T>
      : F extends PlainField<infer P extends Plain>
        ? Kinds[P]
        : never;

/** Any record of a table. What takes a record asks for no more, or the compiler explains a mistake in thirteen steps. */
export class One<T extends Table> extends Readable<'object'> {
  readonly table: T;
  constructor(table: T, source: Draft) {
    super('object', { dataType: 'object', ...source, ...idsOf(table) });
    this.table = table;
  }
  get ID(): Amount {
    return this.read({ type: 'number', id: 'id' });
  }
  get CreatedAt(): Moment {
    return this.read({ type: 'date', id: 'created_at' });
  }
  get UpdatedAt(): Moment {
    return this.read({ type: 'date', id: 'updated_at' });
  }
  is(other: One<T>) {
    return this.ID.is(other.ID);
  }
  isNot(other: One<T>) {
    return this.ID.isNot(other.ID);
  }
  read<V extends Value>({ type, id, to }: SchemaField): V {
    const step = { fieldId: id, source: this.source };
    if (type === 'one') return row(to as Table, { ...step, type: sourceTypes.BELONGS_TO }) as unknown as V;
    if (to) return new List(to as Table, { ...step, type: type === 'has' ? sourceTypes.HAS_MANY : sourceTypes.MANY_TO_MANY }) as unknown as V;
    return new kinds[type as Plain](type as never, { ...step, type: sourceTypes.FIELD, dataType: type }) as unknown as V;
  }
}
/** A record with its fields. */
export type RecordOf<T extends Table> = One<T> & { readonly [K in keyof Fields<T>]: Read<Fields<T>[K]> };

export class List<T extends Table> extends Readable<'list'> {
  readonly table: T;
  constructor(table: T, source: Draft) {
    super('list', { ...source, ...idsOf(table), dataType: 'list' });
    this.table = table;
  }
  get count() {
    return new Amount('number', { type: sourceTypes.COUNT, dataType: 'number', source: this.source });
  }
  /** The number, and what is counted. Neither shows before the number is known, so words that need it belong in here. */
  counted(suffixSingular: string, suffix: string, before?: Pick<Format, 'prefix'>) {
    return this.count.counted(suffixSingular, suffix, before);
  }
  holds(record: One<T>) {
    return new Test(this, 'listContains', record);
  }
  lacks(record: One<T>) {
    return new Test(this, 'listNotContains', record);
  }
  /** Whether the record is among these. As a toggle it links and unlinks the two. */
  linked(record: One<T>) {
    return new Flag('boolean', { type: sourceTypes.AUTOSAVE, dataType: 'boolean', source: this.source, value: record.source });
  }
  /** Relations of all of them together, each record once: `student.Classes.each.Dances`. */
  get each() {
    return row(this.table, this.source);
  }
  /** Narrows the list further each time. */
  where(tests: (row: RecordOf<T>) => Tests) {
    const { filter = [[]] } = (this.source.options ?? {}) as { filter?: readonly (readonly Test[])[] };
    const groups = groupsOf(tests(listItem(this.table, thisList)));
    return this.with({ filter: filter.flatMap(group => groups.map(more => [...group, ...more])) });
  }
  by(field: (row: RecordOf<T>) => Value, direction: 'asc' | 'desc' = 'asc') {
    const { dataType: type, source } = field(listItem(this.table, thisList));
    const { selector } = (source.source ?? {}) as { readonly selector?: { readonly listObjectId?: unknown } };
    if (selector?.listObjectId !== thisList) throw Error(`${this.table}: a list is sorted by a field of its own records.`);
    return new List(this.table, { ...this.source, sort: { fieldId: source.fieldId, type, direction } });
  }
  first(limit: number) {
    return this.with({ limit });
  }
  private with(options: Draft) {
    return new List(this.table, { ...this.source, options: { ...(this.source.options as Draft), ...options } });
  }
}

/** A text as people see it: words, values, or both in a row. Empty values drop out. */
export type Phrase = string | Value<Shown> | readonly (string | Value<Shown>)[];
type Shown = 'text' | 'number' | 'date' | 'dateOnly';
/** Holds while the text is more than nothing. */
export const saysSomething = (text: Exclude<Phrase, string>) => new Test({ dataType: 'text', source: [text].flat() as unknown as Draft }, '!=');

/** What stands in an input of this name, or in a form's field. */
export const typed = (name: string, fieldId?: string) => new Words('text', { type: sourceTypes.INPUT, dataType: 'text', objectId: new Local(name, fieldId) });

/** The day in a `dayInput` of this name. */
export const picked = (name: string) => new Day('dateOnly', { type: sourceTypes.INPUT, dataType: 'dateOnly', objectId: new Local(name) });

/** The file in a `fileInput` of this name. */
export const uploaded = (name: string) => new Upload('file', { type: sourceTypes.INPUT, dataType: 'file', objectId: new Local(name) });

export const fieldOf = (table: Table, key: string) => (schema[table].fields as { readonly [key: string]: SchemaField })[key]!;
export const idsOf = (table: Table) => ({ datasourceId, tableId: schema[table].id });

/** Its fields are read when a screen asks for them: a chain of relations costs only the steps that it takes. */
const row = <T extends Table>(table: T, source: Draft): RecordOf<T> =>
  new Proxy(new One(table, source), {
    get: (record, key) => (key in record ? Reflect.get(record, key) : record.read(fieldOf(table, key as string))),
  }) as RecordOf<T>;

const chosen = <T extends Table>(table: T, type: string, more?: Draft) => row(table, { type: sourceTypes.DATA, selector: { type, ...more } });
/** Whoever is signed in. */
export const user = chosen('Users', selectorTypes.CURRENT_USER);
/** The record that the screen was opened with. */
export const given = <T extends Table>(table: T) => chosen(table, selectorTypes.ROUTE_PARAM);
/** The record that an earlier action of the same list created. */
export const created = <T extends Table>(table: T) => chosen(table, selectorTypes.CREATED_OBJECT);
/** The record that stands in the `dropdown` of this name. */
export const selected = <T extends Table>(table: T, dropdown: string) => chosen(table, selectorTypes.SELECT_VALUE, { selectObjectId: new Local(dropdown) });
export const listItem = <T extends Table>(table: T, listObjectId: Local) => chosen(table, selectorTypes.LIST_ITEM, { listObjectId });
export const all = <T extends Table>(table: T) => new List(table, { type: sourceTypes.DATA });

/** For the records of the studio that the user belongs to. */
export const ownStudio = (record: { readonly Studio: RecordOf<'Studios'> }) => record.Studio.is(user.Studio);

/** Has a value if any of these is true, so it can stand where one test has room: `anyOf(a, b).hasValue`, `anyOf(a, b).isEmpty`. */
export const anyOf = (...flags: readonly Flag[]) => new Words('text', flags as unknown as Draft);

export const now = new Moment('date', { type: sourceTypes.DATETIME, dataType: 'date' });
/** The start of a day, counted from today. */
export const startOfDay = (offset = 0) => new Moment('date', { type: sourceTypes.DATETIME, dataType: 'date', options: { offset, startOfDay: true } });
export const today = new Day('dateOnly', { type: sourceTypes.DATETIME, dataType: 'dateOnly' });
export const hoursAgo = (hours: number) => new Moment('date', { type: sourceTypes.DATETIME, dataType: 'date', options: { offset: -hours / 24 } });

type Result = 'number' | 'date' | 'dateOnly';
/** Works out a number or a date. Dates count as days: `computed('date', 'subtraction', event.StartDateTime, 2)`. Without an operator the value is only turned into that type. */
export const computed = <T extends Result>(dataType: T, ...[operator, ...operands]: readonly [Value] | readonly [Operator, ...(Value | number)[]]) =>
  new kinds[dataType](dataType as never, {
    type: sourceTypes.FORMULA,
    outputDataType: dataType,
    parsedFormula: operands.length ? [operator, ...operands.map(operand => (typeof operand === 'number' ? String(operand) : operand))] : operator,
  }) as unknown as Kinds[T];
