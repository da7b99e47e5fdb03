import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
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
