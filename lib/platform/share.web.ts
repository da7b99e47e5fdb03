import { alert } from './view/alert';

/** Browsers that can't share copy the text, ready to be pasted. */
export async function share(text: string): Promise<unknown> {
  try {
    if (navigator.share) return await navigator.share({ text });
    await navigator.clipboard.writeText(text);
    alert('Copied', 'You can paste it now where you want to share it.');
  } catch (error) {
    // The user thought better of it.
    if ((error as Error).name !== 'AbortError') throw error;
  }
  return undefined;
}
