import { createRequire } from 'node:module';
import { resolve } from 'node:path';

const config = createRequire(import.meta.url)('expo/metro-config').getDefaultConfig(import.meta.dirname);

// Tests and the gallery are bundled like the app, with another file in place of index.ts.
if (process.env.ENTRY) {
  const entry = { type: 'sourceFile', filePath: resolve(import.meta.dirname, process.env.ENTRY) };
  const { resolveRequest } = config.resolver;
  config.resolver.resolveRequest = (context, name, platform) =>
    name === './index.ts' ? entry : (resolveRequest ?? context.resolveRequest)(context, name, platform);
}

export default config;
