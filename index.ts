import { app } from './app/registry/app.ts';
import { flags } from './app/registry/flags.ts';
import { images } from './app/registry/images.ts';
import { version } from './app/registry/version.ts';
import { settings } from './lib/shell/settings.ts';
import { startRunner } from './lib/shell/start.tsx';
import { player } from './libraries/audio-player/src/player.ts';
import { components } from './libraries/components.ts';
import { fonts } from './libraries/fonts.ts';

startRunner({ app, libraries: components, images, flags, version, settings, fonts, onSignOut: player.stop });
