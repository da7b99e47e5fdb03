import { choosing } from '../../platform/choosing.ts';
import { choosePhoto, type Photo, requestCamera, takePhoto } from '../../platform/photos.ts';
import { alert } from '../../platform/view/alert';
import {
  cameraPermissionsMessages,
  cancelMessages,
  chooseFromLibraryMessages,
  getLocalizedText,
  takePhotoMessages,
  youCanChooseOneImageMessages,
} from '../messages.ts';

/** Asks for a photo from the camera or the library. Without one nothing happens. */
export function askForPhoto(use: (photo: Photo) => void) {
  const pick = async (from: () => Promise<Photo | undefined>) => {
    try {
      const photo = await choosing(from());
      if (photo) use(photo);
    } catch (error) {
      console.warn('error:', error);
      alert('Error', (error as Error).message);
    }
  };
  alert(getLocalizedText(youCanChooseOneImageMessages).body, undefined, [
    { text: getLocalizedText(takePhotoMessages).body, onPress: () => pick(fromCamera) },
    { text: getLocalizedText(chooseFromLibraryMessages).body, onPress: () => pick(choosePhoto) },
    { text: getLocalizedText(cancelMessages).body, style: 'cancel' },
  ]);
}

async function fromCamera() {
  const permission = await requestCamera();
  if (permission === 'granted') return takePhoto();
  console.warn('Camera permission denied');
  // Whoever refuses it at the question knows why nothing happens. Later the phone doesn't ask any more.
  const { title = '', body } = getLocalizedText(cameraPermissionsMessages);
  if (permission === 'blocked') alert(title, body);
}
