import '@formatjs/intl-locale/polyfill.js';
import '@formatjs/intl-pluralrules/polyfill.js';
import '@formatjs/intl-displaynames/polyfill.js';
import '@formatjs/intl-listformat/polyfill.js';
import '@formatjs/intl-relativetimeformat/polyfill.js';
import { getLocales } from 'expo-localization';
import { getUserLanguageCode } from './language.ts';

type Files = { (file: string): unknown; keys(): readonly string[] };

// The phone's script engine formats numbers and dates in the device's language and time zone. What else it lacks comes from here.
const files: Files = (require as unknown as { context(folder: string, deep: boolean, names: RegExp): Files }).context(
  '../../node_modules/@formatjs',
  true,
  /^\.\/intl-(pluralrules|displaynames|listformat|relativetimeformat)\/locale-data\/(ar(-(DZ|KW|LY|MA|SA|TN))?|de(-(AT|CH))?|en(-(AU|CA|GB|IE|IL|IN|NZ|SG))?|es(-(DO|MX|US))?|fr(-(CA|CH))?|he|hi|id|it(-CH)?|ja|ko|nl(-BE)?|pt|ru|sr(-Cyrl)?|uz(-Latn)?|zh)\.js$/,
);
const regional = getLocales()[0]?.languageTag ?? 'en-US';
const language = getUserLanguageCode();

const lacking = (['PluralRules', 'DisplayNames', 'ListFormat', 'RelativeTimeFormat'] as const).filter(
  name => (Intl[name] as { polyfilled?: boolean }).polyfilled,
);
const load = (tag: string) => {
  const found = lacking.map(name => `./intl-${name.toLowerCase()}/locale-data/${tag}.js`).filter(file => files.keys().includes(file));
  for (const file of found) files(file);
  return found.length > 0;
};
// Plural forms go by the language alone.
if (!load(language)) load('en');
if (regional !== language && load(regional)) console.log(`Loaded "${regional}" locale data`);
