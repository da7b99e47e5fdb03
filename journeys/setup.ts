import type { BrowserContext } from 'playwright-core';
import { afterAll, afterEach, beforeEach, expect } from 'vitest';
import { closeBrowser, getProfiles, takeErrors, takePictures } from '../tools/browser.ts';

/** Of the whole file. What a journey itself opened ends with it. */
let shared: readonly BrowserContext[];
beforeEach(async () => {
  shared = await getProfiles();
});

// A journey also fails by what the app logged as an error on the way. A failed one leaves a picture.
afterEach(async ({ task }) => {
  const errors = takeErrors();
  if (errors.length || task.result?.state === 'fail') await takePictures(task.name);
  for (const profile of await getProfiles()) if (!shared.includes(profile)) await profile.close();
  // What a page still said while it closed isn't the next journey's.
  takeErrors();
  expect(errors, 'The browser reported errors. Name those that are meant to happen: expectError(/…/)').toEqual([]);
});
afterAll(closeBrowser);
