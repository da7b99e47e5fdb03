/** Browsers that can't share copy the text, ready to be pasted. */
export async function share(text: string): Promise<unknown> {
  try {
    await (navigator.share ? navigator.share({ text }) : navigator.clipboard.writeText(text));
  } catch (error) {
    // The user thought better of it.
    if ((error as Error).name !== 'AbortError') throw error;
  }
  return undefined;
}
