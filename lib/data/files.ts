import type { Device } from '../platform/device.ts';
import { type Reply, type RequestError, send } from './http.ts';
import { encodeQuery } from './urlBuilder.ts';

/** Whether a text is a file's content, and not the address of one. */
export const isBase64EncodedFile = (text: unknown): boolean => typeof text === 'string' && /^data:[^,]*;base64,/.test(text);

/** A file that a library component has let the user pick. */
export interface PickedFile {
  readonly filename?: string;
  /** Its content in base64. */
  readonly data?: string;
  readonly uri?: string;
}

/** The name and the content as they are uploaded. */
export async function getData({ filename, data, uri = '' }: PickedFile, { readFile }: Pick<Device, 'readFile'>): Promise<{ filename: string; data: string }> {
  const content = data ?? (isBase64EncodedFile(uri) ? uri : await readFile(uri));
  return { filename: filename ?? (isBase64EncodedFile(uri) ? 'file' : uri.split('/').at(-1)!), data: content.slice(content.indexOf(',') + 1) };
}

export interface StoredFile {
  readonly url: string;
  /** In bytes. */
  readonly size: number;
}

/** Large files take their time. */
const PATIENCE = 600_000;
/** Backstage the network comes and goes. */
const PAUSES = [1000, 2000, 4000, 8000];

export async function uploadContent(baseURL: string, file: { readonly filename: string; readonly data: string }): Promise<Reply<StoredFile>> {
  for (const pause of PAUSES) {
    try {
      return await sendFile(baseURL, file);
    } catch (error) {
      if ((error as RequestError).response) throw error;
      await new Promise(resolve => setTimeout(resolve, pause));
    }
  }
  return sendFile(baseURL, file);
}

const sendFile = (baseURL: string, { filename, data }: { readonly filename: string; readonly data: string }) =>
  send(`${baseURL}/uploads?${encodeQuery({ filename })}`, { method: 'POST', body: data, patience: PATIENCE });
