import { getReference } from '../bindings/evaluate.ts';
import { resolveAuth, resolveEndpoints } from '../bindings/externalCollections.ts';
import { createAssociation, createObject, deleteAssociation, deleteObject, updateObject } from '../data/dataSlice.ts';
import { isExternalCollection } from '../data/externalCollections.ts';
import { isBase64EncodedFile } from '../data/files.ts';
import { getFormInputs } from '../data/formInputs.ts';
import type { DataRecord, Id } from '../data/state.ts';
import { actionTypes } from '../definition/action.ts';
import type { BindingSource } from '../definition/binding.ts';
import { ask } from './ask.ts';
import { answerAttempt, attemptOf } from './attempts.ts';
import { type ActionRun, collectInputs, inputsOf, type Perform, type Performance, type Performers, type Resolved, type Values } from './run.ts';

/** The body of a creation or an update. The server has no empty texts: what is empty or off goes as null. */
export const createRequestObject = (fields: Values = {}): Values =>
  Object.fromEntries(Object.entries(fields).map(([fieldId, entry]) => [fieldId, 'value' in entry ? written(entry.value) : createRequestObject(entry)]));

function written(value: unknown): unknown {
  if (typeof value === 'number') return value;
  if (!value || typeof value !== 'object' || Array.isArray(value)) return value || null;
  return Object.fromEntries(Object.entries(value).filter(([, member]) => !isBase64EncodedFile(member)));
}

/** Where a record is written to. For an outside collection the server needs the settings of that. */
function targetOf({ datasourceId, tableId }: { readonly datasourceId: string; readonly tableId: string }, { services, evaluation }: ActionRun) {
  const table = { datasource: services.getDatasources()[datasourceId], tableId };
  return {
    datasourceId,
    tableId,
    ...(isExternalCollection(table) && { auth: resolveAuth(table, evaluation), endpoints: resolveEndpoints(table, evaluation) }),
  };
}

/** With `keepsTyped` what was typed for a record that can't be made is there again, also when its screen has been left meanwhile. */
export async function executeCreate(action: Performance, run: ActionRun, keepsTyped = false): Promise<DataRecord> {
  const {
    options: { datasourceId, tableId },
    values,
  } = action;
  const target = targetOf({ datasourceId, tableId }, run);
  const attempt = attemptOf(action, run);
  const creation = {
    ...target,
    object: createRequestObject(values.fields),
    idempotencyKey: attempt.key,
    typed: keepsTyped ? { routeKey: run.route.key, values: run.typed ?? getFormInputs(run.getState(), run.route.key) } : undefined,
  };
  // An outside service doesn't know the key.
  const { data } = await ask(createObject(run.services.getBaseURL(), creation), run, !('endpoints' in target));
  answerAttempt(attempt, data.id, action, run);
  return data;
}

const create: Perform<'createObject'> = async (action, run) => {
  const { options } = action;
  if (!options.keepInputs) collectInputs(run, inputsOf(action));
  run.createdObjects[`${options.datasourceId}.${options.tableId}`] = (await executeCreate(action, run, true)).id;
  return 'done';
};

const links: { readonly [operation: string]: typeof createAssociation } = {
  [actionTypes.CREATE_ASSOCIATION]: createAssociation,
  [actionTypes.DELETE_ASSOCIATION]: deleteAssociation,
};

/** The record that a source means. It may be known by its id alone, when no screen has fetched it yet. */
const idOf = (resolved: Resolved | undefined, source: BindingSource | undefined, { evaluation }: ActionRun) =>
  (resolved?.value ?? (source && getReference(source, evaluation))) as Id | undefined;

/** A field may stand for a relation whose link is added or removed, instead of for a value. */
const update: Perform<'updateObject'> = async ({ options, values }, run) => {
  const { dispatch, services } = run;
  const { bindingId, fields = [] } = options;
  const collection = options.objectId ? options : bindingId;
  const objectId = options.objectId ?? idOf(values.bindingId, bindingId, run);
  if (!objectId || !collection) return 'skipped';
  const { datasourceId, tableId } = collection;
  const object: { [fieldId: string]: any } = { ...createRequestObject(values.fields) };
  for (const { fieldId, source, size } of fields) {
    if (size !== undefined && typeof object[fieldId] === 'object') object[fieldId] = { ...object[fieldId], size };
    const { options: settings, ...relation } = Object(source) as BindingSource;
    const link = links[settings?.operation ?? ''];
    if (!link) continue;
    const object2Id = object[fieldId];
    delete object[fieldId];
    const records = { table1Id: tableId, object1Id: objectId, table2Id: relation.tableId!, object2Id };
    if (object2Id) await ask(link({ ...records, fieldId, baseURL: services.getBaseURL(), datasourceId: relation.datasourceId! }), run);
  }
  return dispatch(updateObject({ ...targetOf({ datasourceId, tableId }, run), objectId, object }));
};

const remove: Perform<'deleteObject'> = async ({ options: { bindingId }, values }, run) => {
  const objectId = idOf(values.bindingId, bindingId, run);
  return objectId ? run.dispatch(deleteObject({ ...targetOf(bindingId, run), objectId })) : 'skipped';
};

const associate =
  (link: typeof createAssociation): Perform<'createAssociation' | 'deleteAssociation'> =>
  async ({ options: { object1, object2, fieldId, objectId }, values }, run) => {
    const object1Id = idOf(values.object1, object1, run) ?? objectId;
    const object2Id = idOf(values.object2, object2, run);
    if (!fieldId || !object1 || !object1Id || !object2Id || object1.datasourceId !== object2.datasourceId) return 'skipped';
    const records = { table1Id: object1.tableId, object1Id, table2Id: object2.tableId, object2Id };
    await ask(link({ ...records, fieldId, baseURL: run.services.getBaseURL(), datasourceId: object1.datasourceId }), run);
    return 'done';
  };

/** Actions that write records. */
export const records = {
  [actionTypes.CREATE_OBJECT]: create,
  [actionTypes.UPDATE_OBJECT]: update,
  [actionTypes.DELETE_OBJECT]: remove,
  [actionTypes.CREATE_ASSOCIATION]: associate(createAssociation),
  [actionTypes.DELETE_ASSOCIATION]: associate(deleteAssociation),
} satisfies Performers;
