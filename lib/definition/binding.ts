/**
 * How an app definition says where a value comes from. All of it is plain JSON: nothing writes into it while the app runs,
 * so whatever is derived from a part of it can be kept by that part's identity.
 */

export const dataTypes = {
  TEXT: 'text',
  NUMBER: 'number',
  BOOLEAN: 'boolean',
  DATE: 'date',
  DATE_ONLY: 'dateOnly',
  OBJECT: 'object',
  LIST: 'list',
  IMAGE: 'image',
  FILE: 'file',
  LOCATION: 'location',
  PASSWORD: 'password',
} as const;
export type DataType = (typeof dataTypes)[keyof typeof dataTypes];

export const sourceTypes = {
  DATA: 'data',
  FIELD: 'field',
  API_FIELD: 'apiField',
  BELONGS_TO: 'belongsToRelation',
  HAS_MANY: 'hasManyRelation',
  MANY_TO_MANY: 'manyToManyRelation',
  COUNT: 'count',
  MIN: 'min',
  MAX: 'max',
  MIN_MAX: 'minMax',
  SUM: 'sum',
  AVERAGE: 'average',
  AUTOSAVE: 'autosave',
  INPUT: 'input',
  DATETIME: 'dateTime',
  PARAM: 'param',
  CUSTOM_ACTION: 'customAction',
  ACTION_ARGUMENT: 'actionArgument',
  EXTERNAL_USERS_ID: 'externalUsersId',
  EXTERNAL_USERS_TOKEN: 'externalUsersToken',
  DEVICE_LOCATION: 'deviceLocation',
  API_ENDPOINT: 'apiEndpoint',
  FORMULA: 'formula',
} as const;

export const selectorTypes = {
  CURRENT_USER: 'CURRENT_USER_SELECTOR',
  ROUTE_PARAM: 'ROUTE_PARAM_SELECTOR',
  LIST_ITEM: 'LIST_ITEM_SELECTOR',
  SELECT_VALUE: 'SELECT_VALUE_SELECTOR',
  CREATED_OBJECT: 'CREATED_OBJECT',
} as const;

export const comparators = {
  EQUALS: '==',
  NOT_EQUALS: '!=',
  GREATER_THAN: '>',
  LESS_THAN: '<',
  CONTAINS: 'contains',
  LIST_CONTAINS: 'listContains',
  LIST_NOT_CONTAINS: 'listNotContains',
  BETWEEN: 'between',
  TRUE: 'true',
  FALSE: 'false',
  DISTANCE_LESS_THAN: 'distanceLessThan',
  DISTANCE_GREATER_THAN: 'distanceGreaterThan',
} as const;
export type Comparator = (typeof comparators)[keyof typeof comparators];

/** One of several records that a source can mean. */
interface SourceSelector {
  readonly type: string;
  readonly listObjectId?: string;
  readonly selectObjectId?: string;
}

export interface SortSpec {
  readonly fieldId: string;
  readonly type?: DataType;
  /** Ascending when absent. */
  readonly direction?: 'asc' | 'desc';
  /** The point from which a sort by distance measures. */
  readonly reference?: { readonly source?: Value; readonly fallback?: { readonly coordinates?: Coordinates } };
}
export type Coordinates = { readonly latitude: number; readonly longitude: number };

export interface SourceOptions {
  readonly filter?: Filter;
  readonly limit?: string | number;
  readonly queryParams?: readonly { readonly name: string; readonly value?: Value }[];
  readonly params?: { readonly [name: string]: Value };
  readonly operation?: 'createAssociation' | 'deleteAssociation';
  /** In days. */
  readonly offset?: number;
  readonly startOfDay?: boolean;
}

export interface BindingSource {
  readonly type: string;
  readonly dataType?: DataType;
  readonly datasourceId?: string;
  readonly tableId?: string;
  readonly collectionId?: string;
  readonly endpointId?: string;
  readonly fieldId?: string;
  readonly selector?: SourceSelector;
  /** The step before this one in a chain: a field of that record, a relation of it, a count of that list. */
  readonly source?: BindingSource;
  readonly sort?: SortSpec;
  readonly options?: SourceOptions;
  readonly paramId?: string;
  /** An input inside list rows is named by the ids of the lists around it and its own. */
  readonly objectId?: string | readonly string[];
  readonly customActionId?: string;
  readonly key?: string;
  readonly argumentIndex?: number;
  /** Of an autosave source: the record that is or isn't in the list. */
  readonly value?: Value;
  readonly uri?: boolean;
  readonly isUploadURL?: boolean;
}

/** What a formula does with numbers. */
export type Operator =
  'sum' | 'subtraction' | 'product' | 'division' | 'negative' | 'round' | 'floor' | 'abs' | 'sqrt' | 'pow' | 'log10' | 'kilometers' | 'miles' | 'random';

export interface Formula {
  readonly type: 'formula';
  readonly id?: string | null;
  readonly formula?: readonly Value[];
  /** A leaf, or a list of an operator's name and its operands. */
  readonly parsedFormula?: Value;
  readonly outputDataType?: 'number' | 'date' | 'dateOnly';
  readonly dataType?: DataType;
  readonly componentId?: string;
  readonly valid?: boolean;
  readonly format?: Format;
}

/** How a day is written out. */
export type DayFormat = 'dateOnlyAbsolute' | 'dateOnlyUniversal' | 'dateOnlyYearNumberLong' | 'dateOnlyRelative';
/** How a moment is. */
export type MomentFormat = 'relativeDate' | 'absoluteDatetime' | 'absoluteDate' | 'iso';

export interface Format {
  /** One of these, or "commas" for a number. */
  readonly type: string;
  /** Words around a number, and those for a single one. */
  readonly prefix?: string;
  readonly prefixSingular?: string;
  readonly suffix?: string;
  readonly suffixSingular?: string;
}

/** A test of a value. What it is compared with is a value of its own, so it can be bound too. */
export interface Test {
  readonly comparator?: Comparator;
  readonly comparison?: Value;
  readonly comparison2?: Value;
  readonly comparatorOptions?: { readonly [name: string]: Value };
}

export interface Binding extends Test {
  readonly type: 'binding';
  readonly id?: string;
  readonly bindingType?: 'libraryProp' | 'list' | 'visibility' | 'setText' | 'setImage' | 'setURI';
  /** Of a "setText" or "setImage": what the object has of its own stands in for an empty value. */
  readonly includeDefault?: boolean;
  readonly source: Value;
  readonly format?: Format;
  readonly options?: {
    /** Ask for the records again every ten seconds. */
    readonly listenForChanges?: boolean;
    readonly paginate?: boolean;
    readonly affectLayout?: boolean;
    /** The field that names the records of a list to choose from, and the one that is kept of the chosen record: "id" when absent. */
    readonly labelField?: string;
    readonly valueField?: string;
    readonly [name: string]: unknown;
  };
}

export interface ImageBinding {
  readonly type: 'imageBinding';
  readonly imageType?: 'uploaded' | 'dynamic';
  readonly filename1x?: string;
  readonly binding?: Binding;
  readonly options?: { readonly placeholderImageEnabled?: boolean; readonly placeholderImage?: string };
}
export interface FileBinding {
  readonly type: 'fileBinding';
  readonly fileType?: 'uploaded' | 'dynamic';
  readonly filename1x?: { readonly url: string; readonly filename: string; readonly size?: number };
  readonly binding?: Binding;
}

/** Something written, a source, a wrapper around one, or a list of them that reads as one text. */
export type Value = string | number | boolean | null | undefined | BindingSource | Binding | ImageBinding | FileBinding | Formula | readonly Value[];

/** A test of a record: of one of its fields, or of something bound that is reached from it. */
export interface FilterCondition extends Test {
  readonly id?: string;
  readonly fieldId: string | Binding;
}
/** Groups are alternatives, the conditions of a group all apply. One flat list is one group, and so is a single condition. */
export type Filter = readonly (readonly FilterCondition[])[] | readonly FilterCondition[] | FilterCondition;
