import { Share } from 'react-native';

/** Offers the apps of the phone that take a text or a link. */
export const share = async (text: string): Promise<unknown> => Share.share({ message: text });
