import { type ImagePickerResult, launchCameraAsync, launchImageLibraryAsync, requestCameraPermissionsAsync } from 'expo-image-picker';
import { compress } from './compress';

export interface Photo {
  /** Shows it on this device. */
  readonly uri: string;
  readonly fileName: string;
  /** On its way while a browser makes the photo smaller. */
  readonly base64: Promise<string>;
}

const QUALITY = 0.7;
const options = { quality: QUALITY, base64: true };

/** The photo, or nothing when the user thought better of it. */
export const choosePhoto = async () => photoOf(await launchImageLibraryAsync(options));
export const takePhoto = async () => photoOf(await launchCameraAsync(options));

/** "blocked": the phone doesn't even ask any more; only its settings help. */
export async function requestCamera(): Promise<'granted' | 'refused' | 'blocked'> {
  const { granted, canAskAgain } = await requestCameraPermissionsAsync();
  return granted ? 'granted' : canAskAgain ? 'refused' : 'blocked';
}

async function photoOf({ assets }: ImagePickerResult): Promise<Photo | undefined> {
  const asset = assets?.[0];
  if (!asset?.base64) return undefined;
  const { uri, base64, fileName } = asset;
  return { uri, fileName: nameOf(fileName ?? uri.split('/').at(-1)!, base64), base64: compress(uri, base64, QUALITY) };
}

/** An iPhone hands over every photo as a JPEG, under the name of the file in its library: "IMG_0412.heic". */
const nameOf = (name: string, base64: string) => (base64.startsWith('/9j/') && !/\.jpe?g$/i.test(name) ? `${name.replace(/\.\w+$/, '')}.jpg` : name);
