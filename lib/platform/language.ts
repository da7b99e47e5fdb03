import { getLocales } from 'expo-localization';

/** Phones still call Hebrew and Indonesian by the codes of 1988. */
const renamed: { readonly [code: string]: string } = { iw: 'he', in: 'id' };

/** The two letters of the device's language, as it is set now. */
export function getUserLanguageCode(): string {
  const code = getLocales()[0]?.languageCode ?? 'en';
  return renamed[code] ?? code;
}
