import type { ActionTrigger } from '../../lib/definition/action.ts';
import type { Binding } from '../../lib/definition/binding.ts';
import { type ObjectDefinition, objectTypes } from '../../lib/definition/screen.ts';
import { assets } from '../registry/assets.ts';
import { Action, type Actions, flat } from './actions.ts';
import { Picture, type Piece, type Pieces, Rows } from './pieces.ts';
import { Local, Readable, Test, thisList, type Value } from './sources.ts';

/** The device keeps what is typed, picked or fetched under the names of these. */
const keeps: ReadonlySet<string> = new Set([
  objectTypes.INPUT,
  objectTypes.DATE_PICKER,
  objectTypes.FILE_UPLOAD,
  objectTypes.FORM,
  objectTypes.SELECT,
  objectTypes.LIST,
  objectTypes.TABLE,
]);

/** Turns what the builders gathered for a screen into the definition's format: ids, bindings, triggers, and its tables of both. */
export function assemble(screen: string) {
  const dataBindings: { [id: string]: Binding } = {};
  const actions: { [objectId: string]: { readonly [triggerId: string]: ActionTrigger } } = {};
  const taken = new Map<string, number>();
  const named = new Set<string>();
  let owner = '';
  let count = 0;
  const nextId = () => `${owner}#${++count}`;
  const idOf = ({ name, fieldId }: Local) => {
    named.add(name);
    return `${screen}/${name}${fieldId ? `-${fieldId}` : ''}`;
  };

  /** New neighbours change no id that something is kept under, and few others. */
  function nameObject({ type, called = '', attributes = {} }: Piece) {
    const rows = Object.values(attributes).find(value => value instanceof Rows);
    const kept = rows?.name.name ?? (keeps.has(type) ? called : undefined);
    const words = `${attributes.componentName ?? type} ${called}`.toLowerCase().match(/[a-z0-9]+/g)!;
    const name = kept ?? words.join('-').slice(0, 40);
    const same = (taken.get(name) ?? 0) + 1;
    taken.set(name, same);
    if (kept && same > 1) throw Error(`${screen}: two objects are called "${name}".`);
    return `${screen}/${same > 1 ? `${name}~${same}` : name}`;
  }

  /** A source as the definition writes it; `list` is the id of the binding that it stands in. */
  function write(part: unknown, list = ''): any {
    if (part instanceof Local) return part === thisList ? list : idOf(part);
    if (part instanceof Test) return writeCondition(part, list);
    if (part instanceof Readable) return part.format ? writeBinding(part, list) : write(part.source, list);
    if (Array.isArray(part)) return part.map(one => (one instanceof Readable ? writeBinding(one, list) : write(one, list)));
    if (!part || typeof part !== 'object') return part;
    return Object.fromEntries(Object.entries(part).flatMap(([key, value]) => (value === undefined ? [] : [[key, write(value, list)]])));
  }
  const writeBinding = ({ source, format }: Value, list: string): Binding => ({ type: 'binding', source: write(source, list), ...(format && { format }) });

  /** A binding that the screen fetches records for. */
  function bind(value: Value, more: Partial<Binding> = {}, id = nextId(), list = id): Binding {
    dataBindings[id] = { id, bindingType: 'libraryProp', ...writeBinding(value, list), ...more };
    return dataBindings[id];
  }

  /** Asks for records again every ten seconds. All that the screen reads of them follows. */
  const follow = (records: readonly Value[]) => {
    for (const [n, record] of records.entries()) bind(record, { options: { listenForChanges: true } }, `${screen}/followed${n || ''}`);
  };

  function writeCondition(test: Test, list: string) {
    const id = nextId();
    const { value, comparison, more } = test;
    const { fieldId, source } = value.source as { fieldId?: string; source?: { selector?: { listObjectId?: unknown } } };
    const isOwn = source?.selector?.listObjectId === thisList;
    // What is reached through a relation comes along with the records that are tested.
    const field = !isOwn || value.dataType === 'list' ? bind(value, {}, id, list) : undefined;
    if (comparison instanceof Readable) bind(comparison, {}, `${id}=`, list);
    if (more.comparison2) bind(more.comparison2, {}, `${id}==`, list);
    return { id, fieldId: isOwn ? fieldId : field, ...writeTest(test, list) };
  }

  const writeTest = ({ comparator, comparison, more }: Test, list?: string) => ({
    comparator,
    ...(comparison !== undefined && { comparison: write(comparison, list) }),
    ...(more.comparison2 && { comparison2: write(more.comparison2, list) }),
  });
  function visibility(test: Test, id?: string) {
    if (test.comparison instanceof Readable) bind(test.comparison);
    const options = { affectLayout: true, ...(test.more.polled && { listenForChanges: true }) };
    return bind(test.value, { bindingType: 'visibility', ...writeTest(test), options }, id);
  }

  /** The condition of an action. Where it counts a list, the filter of that list names the records that it tests by this id. */
  const writeConditional = (test: Test, id = nextId()): Binding => ({ id, ...writeBinding(test.value, id), ...writeTest(test) });
  const trigger = (list: Actions): ActionTrigger => ({
    type: 'action',
    eventType: 'tap',
    actions: flat(list).map(({ actionType, options, conditional }, i) => {
      const condition = conditional && { conditional: writeConditional(conditional) };
      return { id: `${i + 1}`, actionType, options: { ...write(options), ...condition } };
    }),
  });

  function object(piece: Piece): ObjectDefinition {
    const id = nameObject(piece);
    [owner, count] = [id, 0];
    const triggers: { [id: string]: ActionTrigger } = {};
    const actionRefs: string[] = [];

    const attribute = (value: unknown, path: string): any => {
      if (value instanceof Test) return visibility(value);
      if (value instanceof Picture)
        return { type: 'imageBinding', ...(value.of ? dynamic(value.of, value.file) : { imageType: 'uploaded', filename1x: value.file }) };
      if (value instanceof Rows) return rows(value);
      if (value instanceof Readable) return value.dataType === 'image' ? attribute(new Picture(assets.noPicture, value), path) : bind(value);
      if (flat(value)[0] instanceof Action) {
        triggers[path] = trigger(value as Actions);
        actionRefs.push(`attributes.${path}`);
        return { type: 'actionRef', actionId: path };
      }
      if (Array.isArray(value)) return value.map((one, i) => attribute(one, `${path}.${i}`));
      if (value instanceof Local || !value || typeof value !== 'object') return write(value);
      return Object.fromEntries(
        Object.entries(value).flatMap(([key, one]) => (one === undefined ? [] : [[key, attribute(one, path ? `${path}.${key}` : key)]])),
      );
    };
    const dynamic = (value: Value, file: string) => ({
      imageType: 'dynamic',
      binding: bind(value),
      options: { placeholderImageEnabled: true, placeholderImage: file },
    });
    const rows = ({ name, list, options }: Rows) => bind(list, { bindingType: 'list', options: write(options) }, idOf(name));

    const { type, attributes = {}, layout, dataBinding, tap, children } = piece;
    const made = attribute(attributes, '');
    const bound =
      dataBinding instanceof Rows ? rows(dataBinding) : dataBinding instanceof Test ? visibility(dataBinding, id) : dataBinding && bind(dataBinding, {}, id);
    if (flat(tap ?? []).length) triggers.tap = trigger(tap!);
    if (Object.keys(triggers).length) actions[id] = triggers;
    return {
      id,
      type,
      attributes: made,
      ...(layout && { layout }),
      ...(bound && { dataBinding: bound }),
      ...(actions[id] && { actions: triggers }),
      ...(actionRefs.length && { actionRefs }),
      ...(children && { children: objects(children) }),
    };
  }
  const objects = (pieces: Pieces) => flat(pieces).map(object);

  /** What runs when the screen is visited stands under the screen's own id. */
  const visit = (id: string, list: Actions) => {
    owner = id;
    actions[id] = { onVisit: trigger(list) };
    return actions[id];
  };
  const check = () => {
    for (const name of named) if (!taken.has(name)) throw Error(`${screen}: something reads "${name}", which isn't on the screen.`);
  };
  return { objects, visit, follow, check, dataBindings, actions };
}
