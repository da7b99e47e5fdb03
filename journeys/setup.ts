import { afterAll, afterEach, expect } from 'vitest';
import { closeBrowser, takeErrors, takePictures } from './browser.ts';

// What an app logs as an error fails the journey that saw it. A failed journey leaves a picture.
afterEach(async ({ task }) => {
  const errors = takeErrors();
  if (errors.length || task.result?.state === 'fail') await takePictures(task.name);
  expect(errors).toEqual([]);
});
afterAll(closeBrowser);
