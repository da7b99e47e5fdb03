import type { AppDefinition } from '../../lib/definition/app.ts';
import { manifests } from '../../libraries/manifests.ts';
import { branding } from '../../libraries/tokens.ts';
import { datasource, datasourceId } from './datasource.ts';
import { screens } from './screen-keys.ts';
import { components } from './screens.ts';

export const app: AppDefinition = {
  id: 'tarnell-backstage',
  name: 'Tarnell Backstage',
  launchComponentId: screens.homeRouting[0],
  authComponentId: screens.welcome[0],
  components,
  datasources: { [datasourceId]: datasource },
  branding,
  libraryComponentManifests: manifests,
};
