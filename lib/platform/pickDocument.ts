import { getDocumentAsync } from 'expo-document-picker';

interface PickedDocument {
  readonly name: string;
  /** In bytes. */
  readonly size: number;
  /** Where the device holds it. */
  readonly uri: string;
}

/** One document, or nothing when the user thought better of it. */
export async function pickDocument(): Promise<PickedDocument | undefined> {
  const { assets } = await getDocumentAsync({ base64: false });
  const [picked] = assets ?? [];
  return picked && { name: picked.name, size: picked.size ?? 0, uri: picked.uri };
}
