import { availableParallelism, totalmem } from 'node:os';
import { defineConfig } from 'vitest/config';

/** The browser and the server of a journey keep more than one core busy where the machine is slow, and take some 0.9 GB. */
const journeysAtOnce = Math.max(1, Math.floor(Math.min(0.75 * availableParallelism(), totalmem() / 1.25e9)));

export default defineConfig({
  test: {
    maxWorkers: journeysAtOnce,
    projects: [
      {
        test: {
          name: 'unit',
          include: ['{*,{lib,libraries,app,server,scripts}/**/*}.test.ts'],
          environment: 'node',
          testTimeout: 180_000,
          hookTimeout: 60_000,
          expect: { poll: { timeout: 30_000 } },
        },
      },
      {
        test: {
          name: 'journeys',
          include: ['journeys/**/*.test.ts'],
          environment: 'node',
          testTimeout: 180_000,
          hookTimeout: 180_000,
          expect: { poll: { timeout: 30_000 } },
          globalSetup: ['journeys/build.ts'],
          setupFiles: ['journeys/setup.ts'],
        },
      },
      { test: { name: 'phones', include: ['phone/**/*.test.ts'], environment: 'node', testTimeout: 60_000, hookTimeout: 180_000 } },
    ],
  },
});
