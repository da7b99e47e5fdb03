import type { Value } from './binding.ts';
import type { LibraryComponentManifest } from './manifest.ts';
import type { ScreenDefinition } from './screen.ts';

export type RelationType = 'belongsTo' | 'hasMany' | 'manyToMany';
/** One field id serves both ends of a relation: on one table it is "belongsTo", on the other "hasMany"; "manyToMany" stands on both. */
export type FieldType =
  'text' | 'number' | 'boolean' | 'date' | 'dateOnly' | 'image' | 'file' | 'password' | 'location' | { readonly type: RelationType; readonly tableId: string };
export interface FieldDefinition {
  readonly type: FieldType;
  readonly name?: string;
}

export interface TableDefinition {
  readonly name?: string;
  readonly fields: { readonly [fieldId: string]: FieldDefinition };
  /** "api": the database server fetches the records from an outside service. */
  readonly type?: 'api';
  readonly auth?: readonly { readonly value?: Value; readonly [setting: string]: unknown }[];
  readonly endpoints?: { readonly [name: string]: { readonly url?: Value; readonly [setting: string]: unknown } };
}

export const endpointTypes = { LIST: 'list', DETAIL: 'detail', CREATE: 'create', UPDATE: 'update', DELETE: 'delete' } as const;
export interface Endpoint {
  readonly id: string;
  readonly type: string;
  readonly enabled?: boolean;
  readonly isList?: boolean;
  readonly url?: string;
  readonly method?: string;
  readonly collectionPath?: string;
}
export interface ApiCollection {
  readonly baseURL: string;
  readonly primaryKeyField?: string;
  readonly primaryKeyType?: 'url';
  readonly endpoints: readonly Endpoint[];
}
interface AuthEndpoint {
  readonly endpoint: { readonly collectionId: string; readonly endpointId: string };
  readonly tokenSource: { readonly fieldId: string };
}

export interface Datasource {
  /** "api": the device itself calls an outside service. */
  readonly type?: 'api';
  readonly baseURL?: string;
  readonly tables?: { readonly [tableId: string]: TableDefinition };
  /** The table that holds the accounts; sign-up names it "users". */
  readonly usersTableId?: string;
  readonly collections?: { readonly [collectionId: string]: ApiCollection };
  readonly auth?: { readonly login?: AuthEndpoint; readonly signup?: AuthEndpoint };
}

export interface Branding {
  readonly primary: string;
  readonly primaryDark: string;
  readonly primaryLight: string;
  readonly secondary: string;
  readonly secondaryDark: string;
  readonly background: string;
  readonly text: string;
  readonly heading: string;
  readonly body: string;
}

type TokenKeys = { readonly authToken: { readonly formattedKey: string }; readonly id?: { readonly formattedKey: string } };

export interface AppDefinition {
  readonly id: string;
  readonly name: string;
  /** Screens by id. Each may stand behind a getter, so that a screen is built when it is first opened. */
  readonly components: { readonly [id: string]: ScreenDefinition };
  /** The first one is the default. */
  readonly datasources: { readonly [id: string]: Datasource };
  readonly launchComponentId: string;
  /** The first screen of a signed-out user; the launch screen when absent. */
  readonly authComponentId?: string;
  readonly branding?: Branding;
  readonly libraryComponentManifests: { readonly [library: string]: { readonly [component: string]: LibraryComponentManifest } };
  readonly libraryGlobals?: { readonly [library: string]: { readonly [component: string]: { readonly [prop: string]: any } } };
  readonly externalUsers?: { readonly login: TokenKeys; readonly signup: TokenKeys };
  readonly Organization?: { readonly id: string };
  readonly OrganizationId?: string;
  readonly associatedApps?: readonly { readonly id: string; readonly name: string }[];
  readonly primaryPlatform?: string;
  readonly magicLayout?: boolean;
  readonly webSettings?: { readonly previewType?: string };
}
