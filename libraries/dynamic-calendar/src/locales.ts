const tags: { readonly [language: string]: string } = {
  Arabic: 'ar',
  Chinese: 'zh',
  English: 'en',
  French: 'fr',
  German: 'de',
  Hindi: 'hi',
  Japanese: 'ja',
  Portuguese: 'pt',
  Spanish: 'es',
  Russian: 'ru',
  Polish: 'pl',
};
/** Languages in which a weekday has no shorter name, or one of a single character. */
const weekdays: { readonly [language: string]: 'long' | 'narrow' } = { Arabic: 'long', Hindi: 'long', Chinese: 'narrow', Japanese: 'narrow' };

/** The names of months and, from Sunday on, of weekdays. A language that isn't known speaks English. */
export function getLocale(language = 'English') {
  const tag = tags[language] ?? 'en';
  const month = new Intl.DateTimeFormat(tag, { month: 'long' });
  const weekday = new Intl.DateTimeFormat(tag, { weekday: weekdays[language] ?? 'short' });
  return {
    monthNames: Array.from({ length: 12 }, (_, i) => month.format(new Date(2026, i, 1))),
    // 4 January 2026 was a Sunday.
    dayNamesShort: Array.from({ length: 7 }, (_, i) => weekday.format(new Date(2026, 0, 4 + i))),
  };
}

export function dayTitle(day: string, language?: string) {
  const [year, month, date] = day.split('-');
  const name = getLocale(language).monthNames[Number(month) - 1];
  return (language === 'Japanese' || language === 'Chinese' ? [year, name, date] : [date, name, year]).join(' ');
}
