import { File } from 'expo-file-system';

/** The content of a picked file in base64. */
export const readFile = (uri: string): Promise<string> => new File(uri).base64();
