import { createRequire } from 'node:module';
import { resolve } from 'node:path';
import { faultOfAddress } from './scripts/serverAddress.js';

const config = createRequire(import.meta.url)('expo/metro-config').getDefaultConfig(import.meta.dirname);

// Tests and the gallery are bundled like the app, with another file in place of index.ts.
const entry = process.env.ENTRY && { type: 'sourceFile', filePath: resolve(import.meta.dirname, process.env.ENTRY) };
const { resolveRequest } = config.resolver;
config.resolver.resolveRequest = (context, name, platform) => {
  // Xcode and Gradle come this way too. A phone that `expo start` serves knows its server from there.
  const fault = ['ios', 'android'].includes(platform) && !context.dev && !process.argv.includes('start') && faultOfAddress();
  if (fault) throw Error(fault);
  return entry && name === './index.ts' ? entry : (resolveRequest ?? context.resolveRequest)(context, name, platform);
};

export default config;
