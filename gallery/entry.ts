import { settings } from '../lib/shell/settings.ts';
import { startRunner } from '../lib/shell/start.tsx';
import { components } from '../libraries/components.ts';
import { fonts } from '../libraries/fonts.ts';
import { Sample } from '../libraries/gallery/Sample.tsx';
import { pictures } from '../libraries/gallery/sample.ts';
import { app } from './app.ts';

function Broken(): never {
  throw Error('This component always fails');
}

startRunner({
  app,
  libraries: { ...components, gallery: { Sample, Broken } },
  images: pictures,
  flags: { hasImageBlurhash: true, hasUpdatedLoadingStates: true },
  settings,
  fonts,
  disableAnalytics: true,
  skipNotifications: true,
});
