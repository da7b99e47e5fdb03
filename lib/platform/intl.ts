import type { Locale } from 'date-fns';
import { ar, de, enUS, es, fr, he, hi, id, it, ja, ko, pt, ru, zhCN } from 'date-fns/locale';
import { getUserLanguageCode } from './language.ts';
import { createRelativeTimeFormat } from './relativeTimeFormat.ts';

const english: readonly [Locale, string] = [enUS, 'today'];
const languages: { readonly [code: string]: readonly [Locale, today: string] } = {
  ar: [ar, 'اليوم'],
  de: [de, 'heute'],
  es: [es, 'hoy'],
  fr: [fr, 'aujourd’hui'],
  he: [he, 'היום'],
  hi: [hi, 'आज'],
  id: [id, 'hari ini'],
  it: [it, 'oggi'],
  ja: [ja, '今日'],
  ko: [ko, '오늘'],
  pt: [pt, 'hoje'],
  ru: [ru, 'сегодня'],
  zh: [zhCN, '今天'],
};

// The phone's script engine formats numbers and dates in the device's language and time zone, but not every one says "3 days ago".
if (!Intl.RelativeTimeFormat) Object.assign(Intl, { RelativeTimeFormat: createRelativeTimeFormat(...(languages[getUserLanguageCode()] ?? english)) });
