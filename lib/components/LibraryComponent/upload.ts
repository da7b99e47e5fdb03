import { getData, type PickedFile, type StoredFile, uploadContent } from '../../data/files.ts';
import type { Services } from '../../data/services.ts';
import { errorUploadingFileMessages, errorUploadingImageMessages, getFailureText } from '../messages.ts';

/** Stores a file that the user has picked in a component. Gives nothing after a failure, of which the user has been told. */
export async function upload(
  picked: PickedFile,
  type: string,
  { device, getBaseURL }: Services,
): Promise<(StoredFile & { readonly filename: string }) | undefined> {
  try {
    const file = await getData(picked, device);
    const { data } = await uploadContent(getBaseURL(), file);
    return { ...data, filename: file.filename };
  } catch (error) {
    const { title = '', body } = getFailureText(type === 'image' ? errorUploadingImageMessages : errorUploadingFileMessages, error);
    device.alert(title, body);
    console.warn('ERROR UPLOADING FILE:', error);
  }
}
