import { availableParallelism, totalmem } from 'node:os';
import { defineConfig } from 'vitest/config';

/** A journey waits more than it computes, and its browser and server take some 0.9 GB. */
const journeysAtOnce = Math.max(1, Math.floor(Math.min(1.5 * availableParallelism(), totalmem() / 1.25e9)));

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
        },
      },
      {
        test: {
          name: 'journeys',
          include: ['journeys/**/*.test.ts'],
          environment: 'node',
          testTimeout: 180_000,
          hookTimeout: 180_000,
          expect: { poll: { timeout: 15_000 } },
          globalSetup: ['journeys/build.ts'],
          setupFiles: ['journeys/setup.ts'],
        },
      },
      { test: { name: 'phones', include: ['phone/**/*.test.ts'], environment: 'node', testTimeout: 60_000, hookTimeout: 180_000 } },
    ],
  },
});
