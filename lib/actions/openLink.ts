import { normalizeURL } from '../data/urlBuilder.ts';
import type { Device } from '../platform/device.ts';

/** Links that would run a script in the app, or read a file of the device. Browsers overlook blanks in a scheme. */
const isUnsafe = (url: string) => /^(javascript|data|vbscript|blob|file):/i.test(url.replace(/[\p{White_Space}\p{Cc}]/gu, ''));

/** Opens a page in the app, and anything else in the app that is there for it. It never fails: the user is told. */
export async function openLink(url: string, { alert, openInApp, openInSystem }: Device, useSystemBrowser = false): Promise<boolean> {
  const full = normalizeURL(url);
  try {
    if (isUnsafe(url)) throw Error('This kind of link is not opened.');
    await (!useSystemBrowser && /^https?:\/\//i.test(full) ? openInApp : openInSystem)(full);
    return true;
  } catch (error) {
    console.error('-------------> ERROR:', error);
    alert('Could not load link', full, [{ text: 'OK' }]);
    return false;
  }
}
